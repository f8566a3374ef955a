/*
 * Shows a task icon in the colour of the patient's highest reminder priority. It needs a priority,
 * a connection and the tenant's feature flag, and renders nothing if one of them is missing.
 * Otherwise it is a plain icon or a button that opens the reminder overview for this patient.
 */
import { useTranslation } from 'react-i18next';

import { selectConnected } from '#/core/connection/connectionSelectors';
import { Screens } from '#/core/navigation/Screens';
import { useAppSelector } from '#/core/store/hooks';
import { selectReminderFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { selectHighestPriorityForPatient } from '#/data/reminder/reminderSelectors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { ReminderUtil } from '#/foundation/util/ReminderUtil';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { PressableIcon } from './PressableIcon';
import { useCanOpen } from './useCanOpen';

interface Props {
  patientResourceId: string;
  /** Shows the icon without a button. */
  disabled?: boolean;
}

/** Opens the patient's reminders. Its colour shows how urgent they are; without reminders, it is hidden. */
export const ReminderIcon = ({ patientResourceId, disabled = false }: Props) => {
  const { t } = useTranslation();
  // Falsy if the overview can't be opened from here, and then the button isn't rendered.
  const openReminders = useCanOpen()(Screens.REMINDER_OVERVIEW);
  const priority = useAppSelector(state => selectHighestPriorityForPatient(state, patientResourceId));
  const isConnected = useAppSelector(selectConnected);
  const hasFeature = useAppSelector(selectReminderFeatureFlag);
  // This has to stay below the hooks: returning before one of them would change their number
  // between renders.
  if (!priority || !isConnected || !hasFeature) {
    return null;
  }
  const icon = {
    icon: IconType.TASK,
    size: LayoutConstants.ICON_SIZE.SMALL,
    color: ReminderUtil.getColorForPriority(priority),
  };
  // Decided before `openReminders` is looked at, so the plain icon also appears where the overview
  // can't be opened.
  if (disabled) {
    return mapToIcon(icon.icon, icon.size, icon.color);
  }
  return (
    openReminders && (
      <PressableIcon
        {...icon}
        accessibilityLabel={t('reminderOverview.header')}
        onPress={() => openReminders({ patientId: patientResourceId })}
      />
    )
  );
};
