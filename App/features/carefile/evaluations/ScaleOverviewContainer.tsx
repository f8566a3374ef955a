/*
 * Lists the earlier scores of one scale and lets users with the right to create questionnaires add
 * another. The rows come straight from the loaded history, and the same history object goes to the
 * overview for its loading state. Adding hands the reload function to the parent, which passes it
 * to the form.
 */
import { useTranslation } from 'react-i18next';

import { CREATE_QUESTIONNAIRE } from '#/core/accessRights/accessRightLists';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { useHasAccess } from '#/features/context/useHasAccess';
import { useObservationDetail } from '#/features/carefile/observations/useObservationDetail';
import { EvaluationOverview } from './EvaluationOverview';
import type { EvaluationScale } from './EvaluationScale';

interface Props {
  scale: EvaluationScale;
  patientResourceId: string;
  /** Receives the callback that the form calls after saving. */
  onAdd: (onSaved: () => void) => void;
}

export const ScaleOverviewContainer = ({ scale, patientResourceId, onAdd }: Props) => {
  const { scoreCode, title, listEmpty } = scale;
  const { t } = useTranslation();
  const canCreate = useHasAccess(CREATE_QUESTIONNAIRE);
  const history = useObservationDetail(patientResourceId, scoreCode);
  // Observations without a value are dropped, as there is no score to show. The rows have no
  // onPress, so unlike Katz scores they can't be opened for correction.
  const rows = history.observationDetails
    .filter(ObservationUtil.hasValue)
    .map(observation => ({ code: scoreCode, observation }));

  return (
    <EvaluationOverview
      patientResourceId={patientResourceId}
      title={t(title)}
      emptyText={t(listEmpty)}
      history={history}
      rows={rows}
      onAdd={canCreate ? () => onAdd(history.reload) : undefined}
    />
  );
};
