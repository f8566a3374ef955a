/*
 * Builds a menu from one table of entries, each with the rights it needs, its text and icon, and
 * its callback. The permissions come from the store, while the callbacks and the offline flag come
 * from the parent. An entry is rendered when its callback is present and the permission check
 * passes; the others leave no trace in the list.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';
import {
  CREATE_VISIT,
  DISPLAY_COLLEAGUE,
  DISPLAY_PATIENT,
  DISPLAY_WORKLIST,
} from '#/core/accessRights/accessRightLists';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserPermissions } from '#/core/user/userSelectors';
import { IconType } from '#/foundation/theme/IconType';
import { NavigationListItem } from '#/ui/components/NavigationListItem';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  /**
   * Inverted on its way to the list item: false here gives the entry `unavailableOffline: true`.
   */
  newVisitAvailableOffline: boolean;
  /** Absent when the form for a new visit can't be opened. */
  onNewVisit?: () => void;
  onPressColleagues: () => void;
  onSearchPatients: () => void;
}

const ids = TestIds.moreScreen;

/** What the nurse may do beside her worklist. */
export const More = ({ newVisitAvailableOffline, onNewVisit, onPressColleagues, onSearchPatients }: Props) => {
  const { t } = useTranslation();
  const held = useAppSelector(selectUserPermissions);
  // The order here is the order on screen. `testID` is also the React key, so two entries must not
  // share one.
  const entries = [
    {
      checkList: [...DISPLAY_PATIENT, ...CREATE_VISIT],
      testID: ids.NEW_VISIT,
      title: t('optionsScreen.newVisit'),
      icon: IconType.ADD,
      unavailableOffline: !newVisitAvailableOffline,
      onPress: onNewVisit,
    },
    {
      checkList: [...DISPLAY_COLLEAGUE, ...DISPLAY_WORKLIST],
      testID: ids.COLLEAGUES,
      title: t('optionsScreen.colleagues'),
      icon: IconType.PEOPLE,
      unavailableOffline: true,
      onPress: onPressColleagues,
    },
    {
      checkList: DISPLAY_PATIENT,
      testID: ids.PATIENTS,
      title: t('optionsScreen.patients'),
      icon: IconType.PATIENTS,
      onPress: onSearchPatients,
    },
  ];
  // Without a callback an entry is dropped even if the user holds the rights, so a row without an
  // action is not shown.
  return (
    <ScrollView contentContainerStyle={useStyles().container.column}>
      {entries
        .filter(({ checkList, onPress }) => onPress && AccessRightUtil.hasAccess(held, checkList))
        .map(({ testID, title, icon, unavailableOffline, onPress }) => (
          <NavigationListItem key={testID} {...{ testID, title, icon, unavailableOffline, onPress }} />
        ))}
    </ScrollView>
  );
};
