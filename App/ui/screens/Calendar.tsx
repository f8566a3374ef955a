/*
 * Lets the user pick a date and hands it to the caller through `onDateSelected`. A day in the
 * month and the button for today both go through `choose`, which leaves the screen and then
 * reports the date. The close button leaves without reporting anything. Two route parameters can
 * limit the month to dates from today on or up to today.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '#/core/navigation/routes';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { MonthCalendar } from '#/ui/components/MonthCalendar';
import { Pressable } from '#/ui/components/Pressable';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { useLeave } from '#/ui/components/useLeave';
import { useStyles } from '#/ui/styles/useStyles';

const { BORDER_RADIUS, ICON_SIZE, SPACING, TOUCH_AREA, TOUCH_SIZE } = LayoutConstants;

/** The screen `CALENDAR`. */
export const Calendar = ({ route }: ScreenProps<'Calendar'>) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { container } = useStyles();
  const { selectedDate, onDateSelected, restrictPastDates, restrictFutureDates } = route.params;
  const leave = useLeave();
  // Fixed when the screen opens, so the range keeps the same `Date` through later renders. The
  // button for today takes a new `Date` at the moment of the press.
  const [today] = useState(() => new Date());

  // Leaving comes first, because its result decides whether the date is reported. Two quick
  // presses therefore give one call of `onDateSelected`.
  const choose = (date: Date) => {
    // False for the second press of a double tap.
    if (leave()) {
      onDateSelected(date);
    }
  };

  // The empty view at the end of the row gets the same style as the close button, which keeps the
  // title in the middle. With both restrictions set, the range starts and ends today.
  return (
    <View style={container.container}>
      <View style={container.row}>
        <PressableIcon
          icon={IconType.CLOSE}
          size={ICON_SIZE.SMALL}
          color={colors.text}
          onPress={() => leave()}
          style={TOUCH_AREA}
        />
        <Text role="heading" style={[styles.title, { color: colors.text }]}>
          {t('calendarScreen.pickDate')}
        </Text>
        <View style={TOUCH_AREA} />
      </View>
      <ScrollView contentContainerStyle={styles.content}>
        <MonthCalendar
          selectedDate={selectedDate}
          onSelectDate={choose}
          range={{ first: restrictPastDates ? today : undefined, last: restrictFutureDates ? today : undefined }}
        />
        <Pressable
          role="button"
          onPress={() => choose(new Date())}
          style={[styles.today, { borderColor: colors.primary }]}
        >
          <Text style={[styles.todayText, { color: colors.text }]}>{t('calendarScreen.today')}</Text>
        </Pressable>
      </ScrollView>
    </View>
  );
};

/**
 * On a wide screen, the content stops at 480 points and stays centred; on a narrower one, it takes
 * the full width.
 */
const styles = StyleSheet.create({
  title: { ...Typography.fontStyleHeader4, fontWeight: 'bold', flex: 1, textAlign: 'center' },
  content: { padding: SPACING.S, gap: SPACING.L, width: '100%', maxWidth: 480, alignSelf: 'center' },
  today: {
    minHeight: TOUCH_SIZE,
    minWidth: '50%',
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: BORDER_RADIUS.XL,
  },
  todayText: { ...Typography.fontStyleBase, fontWeight: 'bold' },
});
