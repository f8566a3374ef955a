import { useCallback, useState } from 'react';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { useAppSelector } from '#/core/store/hooks';
import { selectCoordinatesOthers } from '#/core/user/userSelectors';
import { PractitionerRoleAPI } from '#/data/practitionerRole/PractitionerRoleAPI';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { matches } from '#/foundation/util/TextUtil';
import { useConnection } from '#/ui/components/useConnection';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { ColleagueOverview } from './ColleagueOverview';

const isNamed = ({ practitioner: { firstName, lastName } }: PractitionerRole, text: string) =>
  [`${firstName} ${lastName}`, `${lastName} ${firstName}`].some(name => matches(name, text));

/** The nurse's colleagues, to look up or to choose one of them. */
export const ColleagueOverviewContainer = ({ navigation, route }: ScreenProps<'ColleagueOverview'>) => {
  const { screenTitle = 'colleagueListScreen.title', filter, onSelectColleagueAction } = route.params ?? {};
  const { doWhenOnline } = useConnection();
  const coordinates = useAppSelector(selectCoordinatesOthers);
  const [todayFilter, setTodayFilter] = useState(true);
  const [searchText, setSearchText] = useState<string>();

  const load = useCallback(
    (signal: AbortSignal) =>
      todayFilter ? PractitionerRoleAPI.findWorkingToday(signal) : PractitionerRoleAPI.findAll(true, signal),
    [todayFilter],
  );
  const { status, data, reload } = useFocusedLoad(load);
  const colleagues = (data ?? []).filter(
    colleague => (!filter || filter(colleague)) && (!searchText || isNamed(colleague, searchText)),
  );

  const choose = (colleague: PractitionerRole) => {
    // Without this check, a double tap would transfer the visits twice.
    if (!onSelectColleagueAction || !navigation.isFocused()) {
      return;
    }
    const { onSelect, unavailableOffline } = onSelectColleagueAction;
    if (unavailableOffline) {
      doWhenOnline(() => onSelect(colleague));
    } else {
      onSelect(colleague);
    }
    navigation.goBack();
    NavigationService.navigate(Screens.WORKLIST_STACK_NAVIGATOR);
  };

  return (
    <ColleagueOverview
      colleagues={colleagues}
      searchText={searchText}
      loading={status === 'loading'}
      hasFailed={status === 'failed'}
      screenTitle={screenTitle}
      navigateToWorkList={!onSelectColleagueAction && coordinates}
      todayFilter={todayFilter}
      onPressColleague={onSelectColleagueAction && choose}
      onSearch={setSearchText}
      onTodayToggled={setTodayFilter}
      onRetry={reload}
    />
  );
};
