/*
 * Shows a patient's Katz scores and incontinence answers in one list, and opens the form to add or
 * correct one. The history hook loads both codes into the store, while the rows are read from the
 * store through a selector. After saving, the form calls the reload function that it was given in
 * its route params. Users without the right to create questionnaires see the list but can neither
 * add nor correct.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';

import { CREATE_QUESTIONNAIRE } from '#/core/accessRights/accessRightLists';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { useAppSelector } from '#/core/store/hooks';
import { selectKatz } from '#/data/observation/observationSelectors';
import { KATZ_SCORE_CODE, URINE_INCONTINENCE_CODE } from '#/foundation/codes/observationCodes';
import { KatzUtil } from '#/foundation/util/KatzUtil';
import { useConnection } from '#/ui/components/useConnection';
import { useHasAccess } from '#/features/context/useHasAccess';
import { useObservationDetail } from '#/features/carefile/observations/useObservationDetail';
import { EvaluationOverview } from './EvaluationOverview';

// Loaded together: the pages of two separate histories would end on different days and leave gaps in the mixed list.
const CODES = [KATZ_SCORE_CODE, URINE_INCONTINENCE_CODE];

/** Katz scores and incontinence answers; each can be corrected. */
export const KatzOverviewContainer = ({ route, navigation }: ScreenProps<'KatzOverview'>) => {
  const { patientResourceId, visitResourceId } = route.params;
  const { t } = useTranslation();
  const { doWhenOnline } = useConnection();
  const canCreate = useHasAccess(CREATE_QUESTIONNAIRE);
  // This gives the loading state and the reload function. The rows below don't use its
  // observations but the store's entries, because the form needs a whole entry to correct.
  const history = useObservationDetail(patientResourceId, CODES);
  const findKatz = useAppSelector(selectKatz);
  // The selector returns a function that takes the patient, so the entries are only computed again
  // when that function or the patient changes.
  const entries = useMemo(() => findKatz(patientResourceId), [findKatz, patientResourceId]);

  const onSaved = history.reload;
  // Each row finds its own code, as the list mixes two kinds. Correcting requires a connection,
  // which is checked at the tap and not when the row is drawn.
  const rows = entries.map(entry => ({
    code: KatzUtil.getCode(entry),
    observation: entry.value,
    onPress: canCreate
      ? () =>
          doWhenOnline(() => navigation.navigate(Screens.KATZ_FORM, { patientResourceId, observation: entry, onSaved }))
      : undefined,
  }));

  return (
    <EvaluationOverview
      patientResourceId={patientResourceId}
      title={t('katzScreen.katz')}
      emptyText={t('katzScreen.noKatzFound')}
      history={history}
      rows={rows}
      onAdd={
        canCreate
          ? () => navigation.navigate(Screens.KATZ_FORM, { patientResourceId, visitResourceId, onSaved })
          : undefined
      }
    />
  );
};
