/*
 * Connects the patient's conditions from useMedicalConditions to RecordListPage and draws them
 * with CareElementOverview. It also decides whether the palliative file can be opened from the
 * list, and adds the patient and visit from the route to that navigation.
 */
import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { IconType } from '#/foundation/theme/IconType';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { TestIds } from '#/ui/testIds/TestIds';
import { RecordListPage } from '#/features/carefile/RecordListPage';
import { useMedicalConditions } from '#/features/carefile/useMedicalConditions';
import { CareElementOverview } from './CareElementOverview';

/** The patient's health problems, palliative care included. */
export const CareElementOverviewContainer = ({ route }: ScreenProps<'CareElementOverview'>) => {
  const { patientResourceId, visitResourceId } = route.params;
  const { t } = useTranslation();
  // May be missing, which is why it is tested before a handler is built around it. The missing
  // value travels down through CareElementOverview to the item, which then leaves out its button.
  const openPalliativeFile = useCanOpen()(Screens.PALLIATIVE_DETAILS);
  return (
    <RecordListPage
      patientResourceId={patientResourceId}
      title={t('patientFile.careFile.careElements.title')}
      records={useMedicalConditions(patientResourceId)}
      emptyText={t('patientFile.careFile.careElements.listEmpty')}
      emptyIcon={IconType.HEART}
      emptyTestID={TestIds.careElementsScreen.LIST_EMPTY}
      renderRecords={antecedents => (
        <CareElementOverview
          antecedents={antecedents}
          onPressPalliativeFile={
            openPalliativeFile &&
            (({ resourceId = '' }) =>
              openPalliativeFile({ patientResourceId, conditionId: resourceId, visitResourceId }))
          }
        />
      )}
    />
  );
};
