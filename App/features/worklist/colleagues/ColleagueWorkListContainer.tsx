import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectCoordinatesOthers } from '#/core/user/userSelectors';
import { refreshVisitSummaries } from '#/data/workList/visitService';
import { useColors } from '#/foundation/theme/useColors';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { Header } from '#/ui/components/Header';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useIsLandscape } from '#/ui/styles/useIsLandscape';
import { useStyles } from '#/ui/styles/useStyles';
import { WorkList } from '#/features/worklist/WorkList';
import { ColleagueItem } from './ColleagueItem';

/** A colleague's visits of a day. Coordinators can plan with them, others only look. */
export const ColleagueWorkListContainer = ({ route }: ScreenProps<'ColleagueWorkList'>) => {
  const { colleague } = route.params;
  const { lastName = '', firstName = '' } = colleague.practitioner;
  const dispatch = useAppDispatch();
  const { container } = useStyles();
  const colors = useColors();
  const canPerformOnline = useCanPerformOnline();
  const coordinates = useAppSelector(selectCoordinatesOthers);
  const [date, setDate] = useState(() => DateFormatter.formatToInternationalDate());

  // A colleague's visits aren't stored on the phone, so they are loaded again on each focus and when the connection
  // returns.
  useFocusEffect(
    useCallback(() => {
      if (canPerformOnline) {
        dispatch(refreshVisitSummaries(date));
      }
    }, [dispatch, canPerformOnline, date]),
  );

  const changeDay = (day: string) => {
    MatomoTracker.trackEvent(
      AnalyticsCategories.WORKLIST,
      AnalyticsActions.COLLEAGUE_CHANGE_DATE,
      DateFormatter.formatToReadableDate(day),
    );
    setDate(day);
  };

  return (
    <View style={container.container}>
      {useIsLandscape() ? (
        <Header title={`${lastName} ${firstName}`.trim()} />
      ) : (
        <>
          <LogoHeader canGoBack />
          <View
            style={[styles.bar, { backgroundColor: colors.secondaryBackground, borderBottomColor: colors.separator }]}
          >
            <ColleagueItem colleague={colleague} style={[container.column, styles.colleague]} />
          </View>
        </>
      )}
      <WorkList
        executorResourceId={colleague.resourceId}
        date={date}
        onSelectDate={changeDay}
        shouldDisableDatePickerWhenOffline
        visitDetailEnabled={coordinates}
        multiSelectView={coordinates}
        hideMultiSelectCloseButton
      />
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { borderBottomWidth: 2 },
  colleague: { backgroundColor: 'transparent', borderBottomWidth: 0 },
});
