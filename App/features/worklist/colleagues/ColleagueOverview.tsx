import { useTranslation } from 'react-i18next';
import { FlatList, View } from 'react-native';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { IconType } from '#/foundation/theme/IconType';
import type { TranslationKey } from '#/localisation/i18n';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { useKeyboardHeight } from '#/ui/components/useKeyboardHeight';
import { FilterToggle } from '#/ui/forms/FilterToggle';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { SearchScreenWrapper } from '#/features/worklist/SearchScreenWrapper';
import { ColleagueItem } from './ColleagueItem';

interface Props {
  colleagues: PractitionerRole[];
  searchText?: string;
  loading: boolean;
  /** Whether loading the colleagues has failed. */
  hasFailed: boolean;
  screenTitle: TranslationKey;
  /** Adds a button to each row that opens the colleague's visits. */
  navigateToWorkList: boolean;
  todayFilter: boolean;
  /** Called instead of opening the colleague's details. */
  onPressColleague?: (colleague: PractitionerRole) => void;
  onSearch: (text?: string) => void;
  onTodayToggled: (isOn: boolean) => void;
  onRetry: () => void;
}

const ids = TestIds.colleagueList;

export const ColleagueOverview = ({
  colleagues,
  searchText,
  loading,
  hasFailed,
  screenTitle,
  navigateToWorkList,
  todayFilter,
  onPressColleague,
  onSearch,
  onTodayToggled,
  onRetry,
}: Props) => {
  const { t } = useTranslation();
  const { container } = useStyles();
  const keyboardHeight = useKeyboardHeight();
  return (
    <SearchScreenWrapper
      headerProps={{ headerText: t(screenTitle) }}
      searchBarProps={{ onSearch, placeholder: t('searchPlaceholder'), autoFocus: false }}
    >
      <View style={container.column}>
        <FilterToggle
          testID={ids.FILTER}
          label={t('colleagueListScreen.worksToday')}
          toggled={todayFilter}
          onToggle={onTodayToggled}
        />
      </View>
      {hasFailed ? (
        <LoadFailed message={getErrorMessage(ErrorMessageKey.GET_COLLEAGUES)} onRetry={onRetry} />
      ) : (
        <FlatList
          // Another search begins at the top again; a refresh leaves the list where it is, under her finger.
          key={`${todayFilter} ${searchText}`}
          testID={ids.LIST}
          data={colleagues}
          keyExtractor={({ resourceId }) => resourceId}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[container.listContent, container.column, { paddingBottom: keyboardHeight }]}
          renderItem={({ item }) => (
            <View testID={item.resourceId}>
              <ColleagueItem colleague={item} navigateToWorklist={navigateToWorkList} onPress={onPressColleague} />
            </View>
          )}
          ListEmptyComponent={
            <ListEmptyComponent
              icon={IconType.PEOPLE}
              testID={ids.NO_RESULTS}
              loading={loading}
              label={t('colleagueListScreen.noResultsFound')}
            />
          }
        />
      )}
    </SearchScreenWrapper>
  );
};
