/*
 * Draws the patient search: a header with an add action, a search bar and one list. The list is
 * handed no rows until a search has finished, so its empty component carries the other states:
 * instructions, a spinner or no results. Typed text leaves through `onSearch` and returns as new
 * props; the search itself runs in the parent. The right to create patients is checked here, and
 * it governs the header action and the button in the instructions alike.
 */
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { CREATE_PATIENT } from '#/core/accessRights/accessRightLists';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserPermissions } from '#/core/user/userSelectors';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import type { Patient } from '#/foundation/records/Patient';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Button } from '#/ui/components/Button';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { Message } from '#/ui/components/Message';
import { Pressable } from '#/ui/components/Pressable';
import { Spinner } from '#/ui/components/Spinner';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useKeyboardHeight } from '#/ui/components/useKeyboardHeight';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { SearchScreenWrapper } from '#/features/worklist/SearchScreenWrapper';
import { PatientItem } from './PatientItem';

interface Props {
  /** Whether the text is long enough to search for. */
  isSearched: boolean;
  /**
   * Hides earlier results as well: while it is true the list gets no rows.
   */
  loading: boolean;
  searchResults: Patient[];
  /** Whether only this phone was searched: the server may know more patients. */
  isDeviceOnly: boolean;
  canGoBack: boolean;
  onSearch: (query?: string) => void;
  onRetry: () => void;
  /**
   * Not called for an archived patient; see `press`.
   */
  onPressItem: (patient: Patient) => void;
  /** Absent when the form for a new patient can't be opened. */
  onAdd?: () => void;
}

const { SPACING } = LayoutConstants;
/**
 * Extra space between the end of the list and the keyboard, added to the keyboard's height.
 */
const ABOVE_KEYBOARD = 100;
const ids = TestIds.searchPatientScreen;

/**
 * Shown while there is nothing to search for. Without `onAdd` there are three lines and no button;
 * with it, a fourth line and the button appear together.
 */
const Instructions = ({ onAdd }: Pick<Props, 'onAdd'>) => {
  const { t } = useTranslation();
  const lines = [
    t('searchPatientScreen.instruction.line1'),
    t('searchPatientScreen.instruction.line2'),
    t('searchPatientScreen.instruction.line3'),
    // This line refers to the button below.
    ...(onAdd ? [t('searchPatientScreen.instruction.line4')] : []),
  ];
  return (
    <View testID={ids.INSTRUCTIONS} style={styles.instructions}>
      <Text style={[styles.text, { color: useColors().text }]}>{lines.map(line => `${line}\n`)}</Text>
      {onAdd && (
        <Button
          testID={ids.ADD}
          title={t('searchPatientScreen.createPatientButton')}
          iconRight={IconType.ADD}
          unavailableOffline
          onPress={onAdd}
        />
      )}
    </View>
  );
};

export const SearchPatient = ({
  isSearched,
  loading,
  searchResults,
  isDeviceOnly,
  canGoBack,
  onSearch,
  onRetry,
  onPressItem,
  onAdd,
}: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { container } = useStyles();
  const keyboardHeight = useKeyboardHeight();
  const canPerformOnline = useCanPerformOnline();
  const canCreate = AccessRightUtil.hasAccess(useAppSelector(selectUserPermissions), CREATE_PATIENT);
  // Needs both the right to create and a form that can be opened. If either is missing, `add` is
  // undefined, and the header and the instructions both go without the action.
  const add = canCreate ? onAdd : undefined;

  // Archived patients stay visible in the results, but pressing one explains why it goes no
  // further. This also holds when the search was opened to pick a patient for another screen,
  // because `onPressItem` is not reached.
  const press = (patient: Patient) => {
    if (patient.archived) {
      showAlertWithButtons(
        t('searchPatientScreen.patientArchivedTitle'),
        t('searchPatientScreen.patientArchivedMessage'),
        [{ text: t('ok') }],
      );
    } else {
      onPressItem(patient);
    }
  };

  // The order matters: without a search text the instructions win, even if `loading` is true. "No
  // results" is therefore reached only after a finished search.
  const renderEmpty = () => {
    if (!isSearched) {
      return <Instructions onAdd={add} />;
    }
    // Retrying is offered when only the device was searched and the server can be asked now. After
    // a search that included the server, an empty result gets no button.
    return loading ? (
      <Spinner testID={ids.SPINNER} size="large" />
    ) : (
      <ListEmptyComponent
        icon={IconType.SEARCH}
        testID={ids.NO_RESULTS}
        label={t('noResultsFound')}
        button={isDeviceOnly && canPerformOnline ? { title: t('refresh'), onPress: onRetry } : undefined}
      />
    );
  };

  // The warning waits for the search to finish, as `isDeviceOnly` describes its result. In the
  // list, "handled" lets a tap on a row work while the keyboard is open, instead of merely closing
  // it. With a keyboard of 300 the bottom padding becomes 300 + 100 = 400; at 0 the override is
  // left out and the shared list styles apply.
  return (
    <SearchScreenWrapper
      headerProps={{
        canGoBack,
        showEidConnection: true,
        headerText: t('searchPatientScreen.searchPatient'),
        rightIcon: IconType.ADD,
        enabledRightIconColor: colors.primary,
        rightAction: add,
        unavailableOffline: true,
      }}
      searchBarProps={{ placeholder: t('searchPlaceholder'), onSearch }}
    >
      {isSearched && !loading && isDeviceOnly && (
        <Message role="status" type="warning" icon={IconType.OFFLINE} text={t('searchPatientScreen.deviceOnly')} />
      )}
      <FlatList
        testID={ids.LIST}
        data={isSearched && !loading ? searchResults : []}
        keyExtractor={({ resourceId }) => resourceId}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[
          container.listContent,
          container.column,
          keyboardHeight > 0 && { paddingBottom: keyboardHeight + ABOVE_KEYBOARD },
        ]}
        renderItem={({ item }) => (
          <Pressable role="button" testID={item.resourceId} onPress={() => press(item)}>
            <PatientItem patient={item} />
          </Pressable>
        )}
        ListEmptyComponent={renderEmpty()}
      />
    </SearchScreenWrapper>
  );
};

const styles = StyleSheet.create({
  instructions: { alignItems: 'center', padding: SPACING.L },
  text: { ...Typography.fontStyleHeader4, textAlign: 'center' },
});
