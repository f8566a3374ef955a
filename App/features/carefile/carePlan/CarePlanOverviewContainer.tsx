/*
 * Loads the care plans of the patient in the route and lists them through RecordListPage, with one
 * CarePlanItem for each plan. Pressing an item opens the details screen with the plan's id; that
 * screen is given the id and not the plan itself.
 */
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { CarePlanAPI } from '#/data/carePlan/CarePlanAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { IconType } from '#/foundation/theme/IconType';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { RecordListPage } from '#/features/carefile/RecordListPage';
import { CarePlanItem } from './CarePlanItem';

/** A patient's care plans. Also loads while unsent changes are waiting. */
export const CarePlanOverviewContainer = ({ navigation, route }: ScreenProps<'CarePlanOverview'>) => {
  // visitResourceId plays no part in loading; it is only handed on to the details screen.
  const { patientResourceId, visitResourceId } = route.params;
  const { t } = useTranslation();
  // The memoised loader changes only with the patient. Its error key is the same one that
  // failedText uses below, so keep the two equal when changing either.
  const carePlans = useFocusedLoad(
    useCallback((signal: AbortSignal) => CarePlanAPI.findAll(patientResourceId, signal), [patientResourceId]),
    { worksOffline: true, errorKey: ErrorMessageKey.CAREPLAN },
  );
  return (
    <RecordListPage
      patientResourceId={patientResourceId}
      title={t('patientFile.careFile.carePlan')}
      records={carePlans}
      failedText={getErrorMessage(ErrorMessageKey.CAREPLAN)}
      emptyText={t('carePlanScreen.noCarePlanFound')}
      emptyIcon={IconType.LIST_NUMBERED}
      refreshable
      renderRecords={data =>
        data.map(carePlan => (
          <CarePlanItem
            key={carePlan.resourceId}
            item={carePlan}
            onPress={() =>
              navigation.navigate(Screens.CAREPLAN_DETAILS, {
                patientResourceId,
                carePlanId: carePlan.resourceId,
                visitResourceId,
              })
            }
          />
        ))
      }
    />
  );
};
