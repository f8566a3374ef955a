import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { UPDATE_PATIENT } from '#/core/accessRights/accessRightLists';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectUserId, selectUserPermissions } from '#/core/user/userSelectors';
import {
  selectCanAskServer,
  selectCanPerformOnline,
  selectHasSyncedToday,
} from '#/core/connection/connectionSelectors';
import { refreshVisitSummaries } from '#/data/workList/visitService';
import { setSelectedDate } from '#/data/workList/workListActions';
import { loadVisits } from '#/data/workList/workListAsyncThunks';
import { selectSelectedDate } from '#/data/workList/workListSelectors';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { useHandoverPatients } from './useHandoverPatients';
import { WorkList } from './WorkList';

/** The nurse's own visits of a day: her first screen. */
export const WorkListContainer = () => {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const canOpen = useCanOpen();
  const userId = useAppSelector(selectUserId);
  const canPerformOnline = useAppSelector(selectCanPerformOnline);
  const canLoad = useAppSelector(state => selectCanAskServer(state) && selectHasSyncedToday(state));
  const date = useAppSelector(selectSelectedDate);
  const canUpdatePatient = AccessRightUtil.hasAccess(useAppSelector(selectUserPermissions), UPDATE_PATIENT);
  const [multiSelectView, setMultiSelectView] = useState(false);
  const handoverPatients = useHandoverPatients(date);

  // Also beside waiting changes, one of which may wait all day, and again once they are sent.
  useFocusEffect(
    useCallback(() => {
      if ((canPerformOnline || canLoad) && userId) {
        void dispatch(loadVisits({ executorId: userId, date }));
      }
    }, [dispatch, canPerformOnline, canLoad, userId, date]),
  );

  // Refreshes on return, since the planning may have changed. Not on the first focus: the lists load by themselves
  // then.
  const wasLeft = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (wasLeft.current) {
        dispatch(refreshVisitSummaries(date));
      }
      return () => {
        wasLeft.current = true;
      };
    }, [dispatch, date]),
  );

  const handleSelectDate = (day: string) => {
    MatomoTracker.trackEvent(
      AnalyticsCategories.WORKLIST,
      AnalyticsActions.CHANGE_DATE,
      DateFormatter.formatToReadableDate(day),
    );
    dispatch(setSelectedDate(day));
    setMultiSelectView(false);
  };

  return (
    <WorkList
      header={<LogoHeader showEidConnection={canUpdatePatient} />}
      visitDetailEnabled
      searchable
      date={date}
      onSelectDate={handleSelectDate}
      multiSelectView={multiSelectView}
      setMultiSelectView={setMultiSelectView}
      onOpenHandoverSummary={
        canOpen(Screens.HANDOVER_SUMMARY) ? () => navigation.navigate(Screens.HANDOVER_SUMMARY) : undefined
      }
      handoverPatients={handoverPatients}
    />
  );
};
