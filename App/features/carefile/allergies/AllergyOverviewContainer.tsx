import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';

import { doPagedCall } from '#/core/http/APIService';
import type { ScreenProps } from '#/core/navigation/routes';
import { AllergyIntoleranceAPI } from '#/data/allergy/AllergyIntoleranceAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { RecordListPage } from '#/features/carefile/RecordListPage';
import { AllergyOverview } from './AllergyOverview';

/** What the patient doesn't tolerate. */
export const AllergyOverviewContainer = ({ route }: ScreenProps<'AllergyOverview'>) => {
  const { patientResourceId } = route.params;
  const { t } = useTranslation();
  const allergies = useFocusedLoad(
    useCallback(
      async (signal: AbortSignal) => {
        try {
          return await doPagedCall(page => AllergyIntoleranceAPI.findAll(patientResourceId, page, signal));
        } catch (failure) {
          // Those read before stay on the screen: she has to know that there may be others.
          showErrorResponseMessage(ErrorMessageKey.ALLERGYINTOLERANCE, failure);
          throw failure;
        }
      },
      [patientResourceId],
    ),
  );
  return (
    <RecordListPage
      patientResourceId={patientResourceId}
      title={t('allergyScreen.title')}
      records={allergies}
      failedText={getErrorMessage(ErrorMessageKey.ALLERGYINTOLERANCE)}
      emptyText={t('allergyScreen.noAllergiesFound')}
      renderRecords={data => <AllergyOverview allergyIntolerances={data} />}
    />
  );
};
