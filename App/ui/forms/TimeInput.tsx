/*
 * Shows the time as text that can be pressed, and a press opens Android's time dialog. The dialog
 * works with a `Date`, so `toDate` parses the text for it, and the picked date is formatted again
 * before `onPick` gets it. Nothing is stored here: a new time appears once the caller passes it
 * back as `value`.
 */
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, Text } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { Pressable } from '#/ui/components/Pressable';
import { useStyles } from '#/ui/styles/useStyles';
import type { TimeInputProps } from './TimeInput.types';

/**
 * From 00:00 to 23:59, with two digits each: "7:30" and "24:00" don't match.
 */
const TIME = /^([01]\d|2[0-3]):([0-5]\d)$/;

/** Default: now. Uses a day in winter, because on the day when summer time begins, one hour doesn't exist. */
const toDate = (time = ''): Date => {
  // Skips the whole match: "07:30" gives "07" and "30". An empty or malformed text falls back to
  // the current time.
  const [, hours, minutes] = TIME.exec(time) ?? TIME.exec(DateFormatter.formatTime(new Date())) ?? [];
  return new Date(2000, 0, 1, Number(hours), Number(minutes));
};

/** Opens the phone's time picker. */
export const TimeInput = ({ value, onPick, label, testID }: TimeInputProps) => {
  const { t } = useTranslation();
  const { inputField } = useStyles();
  const open = () => {
    Keyboard.dismiss();
    DateTimePickerAndroid.open({
      mode: 'time',
      is24Hour: true,
      value: toDate(value),
      title: t('visitForm.pickTime'),
      positiveButton: { label: t('confirm') },
      negativeButton: { label: t('cancel') },
      onValueChange: (_, date) => onPick(DateFormatter.formatTime(date)),
    });
  };
  return (
    <Pressable role="button" aria-label={label && `${label} ${value ?? ''}`.trim()} onPress={open} style={{ flex: 1 }}>
      <Text testID={testID} style={[inputField.text, styles.text]}>
        {value}
      </Text>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  text: { minHeight: 44, lineHeight: 44, paddingHorizontal: LayoutConstants.SPACING.S },
});
