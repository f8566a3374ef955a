import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';

import { Screens } from '#/core/navigation/Screens';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { Pressable } from './Pressable';
import { PressableIcon } from './PressableIcon';
import { useConnection } from './useConnection';

const { SPACING, TOUCH_AREA, TOUCH_SIZE } = LayoutConstants;

interface Props {
  selectedDate: Date;
  /** Without it, the date is read-only. */
  onSelectDate?: (date: Date) => void;
  /** Another day can only be chosen while online. */
  disableOffline?: boolean;
  testID?: string;
}

/** The selected day, with buttons for the previous day, the next day and the calendar. */
export const DatePicker = ({ selectedDate, onSelectDate, disableOffline = false, testID = '' }: Props) => {
  const colors = useColors();
  const navigation = useNavigation();
  const { doWhenOnline } = useConnection();
  const run = (action: () => void) => (disableOffline ? doWhenOnline(action) : action());

  const openCalendar = () =>
    navigation.navigate(Screens.CALENDAR, { selectedDate, onDateSelected: (date: Date) => onSelectDate?.(date) });

  const renderStep = (icon: IconType, getDay: (date: Date) => Date, id: string) =>
    onSelectDate && (
      <PressableIcon
        testID={`${testID}${id}`}
        icon={icon}
        color={colors.primary}
        onPress={() => run(() => onSelectDate(getDay(selectedDate)))}
        style={TOUCH_AREA}
      />
    );

  const day = (
    <Text testID={`${testID}_date_label`} style={[styles.date, { color: colors.primary }]}>
      {DateFormatter.formatToReadableDateWithDay(selectedDate)}
    </Text>
  );

  return (
    <View style={[styles.bar, { backgroundColor: colors.tabBarBackground }]}>
      {renderStep(IconType.CHEVRON_LEFT, DateUtil.getPreviousDay, '_previous_day')}
      {onSelectDate ? (
        <Pressable role="button" onPress={() => run(openCalendar)} style={styles.day}>
          {day}
        </Pressable>
      ) : (
        day
      )}
      {renderStep(IconType.CHEVRON_RIGHT, DateUtil.getNextDay, '_next_day')}
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  day: { minHeight: TOUCH_SIZE, flexShrink: 1, justifyContent: 'center', paddingHorizontal: SPACING.S },
  date: { ...Typography.fontStyleBase, fontWeight: 'bold', textAlign: 'center' },
});
