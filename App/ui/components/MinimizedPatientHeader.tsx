import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { TestIds } from '#/ui/testIds/TestIds';
import { HeaderFrame } from './HeaderFrame';
import { MinimizedPatientInformation } from './MinimizedPatientInformation';
import { OfflineComponent } from './OfflineComponent';
import { PressableIcon } from './PressableIcon';
import { ReaderConnectionIcon } from './ReaderConnectionIcon';
import { ReminderIcon } from './ReminderIcon';
import { useHeaderBack } from './useHeaderBack';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  patientResourceId: string;
  /** Called by the back arrow. */
  onLeftIconToggle: () => void;
  visitDate?: string;
  /** Disables the reminder icon, on the screen that it would open. */
  disableReminders?: boolean;
}

/** The header of every screen about one patient. */
export const MinimizedPatientHeader = memo(function MinimizedPatientHeader({
  patientResourceId,
  onLeftIconToggle,
  visitDate,
  disableReminders,
}: Props) {
  const colors = useColors();
  const goBack = useHeaderBack(onLeftIconToggle);
  return (
    <HeaderFrame>
      <View testID={TestIds.patientHeader.HEADER} style={styles.bar}>
        <PressableIcon
          testID={TestIds.patientHeader.BACK_ICON}
          icon={IconType.ARROW_LEFT}
          size={ICON_SIZE.SMALL}
          color={colors.headerText}
          onPress={goBack}
        />
        <MinimizedPatientInformation patientResourceId={patientResourceId} visitDate={visitDate} />
        <ReminderIcon patientResourceId={patientResourceId} disabled={disableReminders} />
        <ReaderConnectionIcon
          testID={TestIds.patientHeader.READER_CONNECTION}
          size={ICON_SIZE.SMALL}
          color={colors.headerText}
          style={styles.reader}
        />
      </View>
      <OfflineComponent />
    </HeaderFrame>
  );
});

const styles = StyleSheet.create({
  bar: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.M,
    paddingHorizontal: SPACING.M,
  },
  // Keeps some distance to the reminder icon, so that the nurse doesn't press the wrong one.
  reader: { marginLeft: SPACING.S },
});
