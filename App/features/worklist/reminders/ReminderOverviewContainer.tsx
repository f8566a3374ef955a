/*
 * Feeds the reminder list from the store for the patient in the route. Opening the screen starts
 * no load; it shows what the store holds and follows its changes. Refreshing dispatches a new
 * load, whose result comes back through the selectors.
 */
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { selectConnected } from '#/core/connection/connectionSelectors';
import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { loadReminders } from '#/data/reminder/reminderAsyncThunks';
import { selectLoadedReminders, selectRemindersLoading } from '#/data/reminder/reminderSelectors';
import { showOfflineWarning } from '#/foundation/feedback/messages';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useStyles } from '#/ui/styles/useStyles';
import { ReminderOverview } from './ReminderOverview';

/** The reminders were loaded when the patient was selected. */
export const ReminderOverviewContainer = ({ route, navigation }: ScreenProps<'ReminderOverview'>) => {
  const { patientId } = route.params;
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const isConnected = useAppSelector(selectConnected);
  // Undefined until reminders were loaded for this patient, which the list tells apart from an
  // empty array.
  const reminders = useAppSelector(state => selectLoadedReminders(state, patientId));
  // Selected without a patient id, unlike the reminders above.
  const loading = useAppSelector(selectRemindersLoading);
  // Offline, a refresh shows a warning and dispatches nothing, so the reminders on screen stay.
  // `void` marks the promise as deliberately not awaited: progress is read from `loading`.
  return (
    <View style={useStyles().container.container}>
      <MinimizedPatientHeader patientResourceId={patientId} onLeftIconToggle={navigation.goBack} disableReminders />
      <TitleWithActions headerText={t('reminderOverview.header')} />
      <ReminderOverview
        reminders={reminders}
        loading={loading}
        onRefresh={() => (isConnected ? void dispatch(loadReminders(patientId)) : showOfflineWarning())}
      />
    </View>
  );
};
