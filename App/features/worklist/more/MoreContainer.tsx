/*
 * Connects the menu to navigation and the store. A new visit takes two steps: the patient search
 * opens with a callback, and the patient pressed there is handed to the visit form. The plain
 * patient search opens the same screen without that callback.
 */
import { View } from 'react-native';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { selectInterventionConceptsLoaded } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserId } from '#/core/user/userSelectors';
import type { Patient } from '#/foundation/records/Patient';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { useStyles } from '#/ui/styles/useStyles';
import { More } from './More';

/** The first screen of the More tab. */
export const MoreContainer = ({ navigation }: ScreenProps<'More'>) => {
  const { container } = useStyles();
  const userId = useAppSelector(selectUserId);
  // Undefined when the form can't be opened. `onNewVisit` below is then undefined too, which
  // removes the entry from the menu.
  const openVisitForm = useCanOpen()(Screens.CREATE_VISIT_FORM);
  const searchForVisit = () =>
    navigation.navigate(Screens.SEARCH_PATIENT, { onPressItem: (patient: Patient) => openVisitForm?.({ patient }) });
  // The colleague filter leaves out the user's own `resourceId`.
  return (
    <View style={container.container}>
      <LogoHeader showEidConnection />
      <More
        newVisitAvailableOffline={useAppSelector(selectInterventionConceptsLoaded)}
        onNewVisit={openVisitForm && searchForVisit}
        onPressColleagues={() =>
          navigation.navigate(Screens.COLLEAGUE_OVERVIEW, { filter: ({ resourceId }) => resourceId !== userId })
        }
        onSearchPatients={() => navigation.navigate(Screens.SEARCH_PATIENT)}
      />
    </View>
  );
};
