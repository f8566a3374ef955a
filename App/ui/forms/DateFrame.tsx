/*
 * Shows a date as formatted text and opens the calendar screen when pressed. The chosen day
 * doesn't come back through this component's state: `onDateSelected` travels to the calendar as a
 * navigation parameter, and the new date arrives here as a changed `date` prop.
 */
import { useNavigation } from '@react-navigation/native';
import { Keyboard, StyleSheet, Text } from 'react-native';

import type { CalendarParams } from '#/core/navigation/pickerParameters';
import { Screens } from '#/core/navigation/Screens';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { Pressable } from '#/ui/components/Pressable';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ClearIcon } from './ClearIcon';
import { FieldFrame } from './FieldFrame';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props extends Pick<CalendarParams, 'onDateSelected' | 'restrictPastDates'> {
  /** For screen readers. */
  label?: string;
  /** "yyyy-MM-dd". */
  date?: string;
  /**
   * Without it, the calendar icon stays visible even when there is a date.
   */
  onClear?: () => void;
  error?: string;
  testID?: string;
}

/** A date, chosen on the calendar screen. */
export const DateFrame = ({ label, date, onClear, error, onDateSelected, restrictPastDates, testID = '' }: Props) => {
  const { inputField } = useStyles();
  const navigation = useNavigation();
  const text = DateFormatter.formatToStandardDate(date);
  // An empty text means that there is nothing to clear. The clear icon and the calendar icon
  // exclude each other, so exactly one of them is shown.
  const canClear = onClear && text !== '';
  // Closes a keyboard that another field left open before the screen changes.
  const openCalendar = () => {
    Keyboard.dismiss();
    navigation.navigate(Screens.CALENDAR, {
      selectedDate: DateUtil.newDate(date),
      onDateSelected,
      restrictPastDates,
    });
  };
  // The clear icon stands outside the pressable area, so that pressing it doesn't open the
  // calendar too. Without a date, `trim` leaves just the label for screen readers.
  return (
    <FieldFrame testID={`${testID}_wrapper`} errorTestID={`${testID}${TestIds.inputField.ERROR}`} error={error}>
      <Pressable
        role="button"
        aria-label={label && `${label} ${text}`.trim()}
        onPress={openCalendar}
        style={styles.field}
      >
        <Text testID={testID} style={[inputField.text, styles.text]}>
          {text}
        </Text>
        {!canClear && mapToIcon(IconType.CALENDAR, ICON_SIZE.XS)}
      </Pressable>
      {canClear && <ClearIcon onPress={onClear} />}
    </FieldFrame>
  );
};

const styles = StyleSheet.create({
  field: { flex: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center', paddingHorizontal: SPACING.S },
  text: { flex: 1 },
});
