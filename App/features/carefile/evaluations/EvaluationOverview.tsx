import { IconType } from '#/foundation/theme/IconType';
import { PatientPage } from '#/ui/components/PatientPage';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { TestIds } from '#/ui/testIds/TestIds';
import { HistoryList, type HistoryRow } from '#/features/carefile/observations/HistoryList';
import type { useObservationDetail } from '#/features/carefile/observations/useObservationDetail';

interface ScoreRow extends Omit<HistoryRow, 'testID'> {
  code?: string;
}

interface Props {
  patientResourceId: string;
  title: string;
  /** Absent when the nurse may not evaluate this patient. */
  onAdd?: () => void;
  rows: readonly ScoreRow[];
  history: ReturnType<typeof useObservationDetail>;
  emptyText: string;
}

/** The history of one kind of evaluation, with a button to add one. */
export const EvaluationOverview = ({ patientResourceId, title, onAdd, rows, history, emptyText }: Props) => {
  // Until the server answers, the store may contain only part of the history.
  const isFirstReading = !history.isAnswered && !history.hasFailed;
  return (
    <PatientPage patientResourceId={patientResourceId}>
      <TitleWithActions headerText={title} rightIcon={IconType.ADD} rightAction={onAdd} unavailableOffline />
      <HistoryList
        rows={(isFirstReading ? [] : rows).map(({ code = '', ...row }) => ({
          ...row,
          testID: `${TestIds.vitalParameterOverviewScreen.ITEM}${code}`,
        }))}
        history={history}
        emptyIcon={IconType.TASK}
        emptyText={emptyText}
      />
    </PatientPage>
  );
};
