/*
 * Loads the allergies of the patient in the route and hands the result to RecordListPage, which
 * gets the texts for a failed and an empty list along with it. Loaded records come back through
 * renderRecords and are drawn by AllergyOverview.
 */
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { doPagedCall } from '#/core/http/APIService';
import type { ScreenProps } from '#/core/navigation/routes';
import { AllergyIntoleranceAPI } from '#/data/allergy/AllergyIntoleranceAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { IconType } from '#/foundation/theme/IconType';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { RecordListPage } from '#/features/carefile/RecordListPage';
import { AllergyOverview } from './AllergyOverview';

export const AllergyOverviewContainer = ({ route }: ScreenProps<'AllergyOverview'>) => {
  const { patientResourceId } = route.params;
  const { t } = useTranslation();
  // useCallback keeps the loader the same function until patientResourceId changes, so the hook
  // isn't given a new one at every render. The abort signal goes into the request for each page,
  // so that cancelling reaches whichever page is being fetched.
  const allergies = useFocusedLoad(
    useCallback(
      (signal: AbortSignal) => doPagedCall(page => AllergyIntoleranceAPI.findAll(patientResourceId, page, signal)),
      [patientResourceId],
    ),
    { errorKey: ErrorMessageKey.ALLERGYINTOLERANCE },
  );
  return (
    <RecordListPage
      patientResourceId={patientResourceId}
      title={t('allergyScreen.title')}
      records={allergies}
      failedText={getErrorMessage(ErrorMessageKey.ALLERGYINTOLERANCE)}
      emptyText={t('allergyScreen.noAllergiesFound')}
      emptyIcon={IconType.FILE}
      renderRecords={data => <AllergyOverview allergyIntolerances={data} />}
    />
  );
};
