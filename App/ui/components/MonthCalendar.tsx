import { addDays } from 'date-fns/addDays';
import { format } from 'date-fns/format';
import { getDay } from 'date-fns/getDay';
import { isSameDay } from 'date-fns/isSameDay';
import { isSameMonth } from 'date-fns/isSameMonth';
import { isSameYear } from 'date-fns/isSameYear';
import { startOfWeek } from 'date-fns/startOfWeek';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { reportMove } from '#/foundation/feedback/moves';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { getDateLocale } from '#/localisation/i18n';
import { getCalendarCells, turnPage, type CalendarView, type DateRange } from './calendarPages';
import { markSelected } from './markSelected';
import { Pressable } from './Pressable';
import { PressableIcon } from './PressableIcon';

const { ICON_SIZE, SPACING, TOUCH_AREA, TOUCH_SIZE } = LayoutConstants;
const MONDAY = 1;
const DAYS_IN_WEEK = 7;
const COLUMNS = { days: DAYS_IN_WEEK, months: 3, years: 3 };
// Rounded down, because on some phones seven exact sevenths don't fit in one row.
const getCellWidth = (columns: number) => Math.floor(10_000 / columns) / 100;
const IS_SAME = { days: isSameDay, months: isSameMonth, years: isSameYear };

interface Props {
  selectedDate: Date;
  /** Called with midnight of the chosen day. */
  onSelectDate: (date: Date) => void;
  range?: DateRange;
}

/** Shows a month to choose a day from. Pressing the title shows the months of the year, then the years. */
export const MonthCalendar = ({ selectedDate, onSelectDate, range = {} }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const [view, setView] = useState<CalendarView>('days');
  const [shown, setShown] = useState(selectedDate);
  const [today] = useState(() => new Date());
  useEffect(() => reportMove(), [view]);
  const locale = getDateLocale();
  const write = (date: Date, pattern: string) => format(date, pattern, { locale });

  const monday = startOfWeek(today, { weekStartsOn: MONDAY });
  const weekdays = Array.from({ length: DAYS_IN_WEEK }, (_, index) => addDays(monday, index));
  const cells = getCalendarCells(view, shown, range);
  const firstCell = cells[0]?.start ?? shown;
  const daysBefore = view === 'days' ? (getDay(firstCell) + DAYS_IN_WEEK - MONDAY) % DAYS_IN_WEEK : 0;
  const cellWidth = { width: `${getCellWidth(COLUMNS[view])}%` } as const;

  const titles = {
    days: write(shown, 'LLLL yyyy'),
    months: `${t('calendarScreen.selectMonth')}${write(shown, 'yyyy')}`,
    years: t('calendarScreen.selectYear'),
  };
  const patterns = { days: 'd', months: 'LLLL', years: 'yyyy' };

  const choose = (date: Date) => {
    if (view === 'days') {
      onSelectDate(date);
      return;
    }
    setShown(date);
    setView(view === 'years' ? 'months' : 'days');
  };

  const renderArrow = (icon: IconType, direction: 1 | -1) => {
    const target = turnPage(view, shown, direction, range);
    return (
      <PressableIcon
        icon={icon}
        size={ICON_SIZE.SMALL}
        color={colors.text}
        disabled={!target}
        onPress={() => target && setShown(target)}
        style={TOUCH_AREA}
      />
    );
  };

  const renderCell = ({ start, isEnabled }: (typeof cells)[0]) => {
    const isSelected = IS_SAME[view](start, selectedDate);
    const isToday = view === 'days' && isSameDay(start, today);
    const color = isToday && !isSelected ? colors.background : colors.text;
    return (
      <View key={start.getTime()} style={cellWidth}>
        <Pressable
          role="button"
          aria-label={write(start, view === 'days' ? 'EEEE d LLLL yyyy' : 'LLLL yyyy')}
          {...markSelected(isSelected)}
          disabled={!isEnabled}
          onPress={() => choose(start)}
          style={[
            styles.cell,
            view === 'days' && styles.day,
            isToday && { backgroundColor: colors.secondaryIcon },
            isSelected && { backgroundColor: colors.primary },
          ]}
        >
          <Text style={[styles.text, { color }]}>{write(start, patterns[view])}</Text>
        </Pressable>
      </View>
    );
  };

  return (
    <View>
      <View style={styles.bar}>
        {renderArrow(IconType.CHEVRON_LEFT, -1)}
        <Pressable
          role="button"
          disabled={view === 'years'}
          onPress={() => setView(view === 'days' ? 'months' : 'years')}
          style={styles.title}
        >
          <Text style={[styles.titleText, { color: colors.text }]}>{titles[view]}</Text>
        </Pressable>
        {renderArrow(IconType.CHEVRON_RIGHT, 1)}
      </View>
      {view === 'days' && (
        <View style={styles.grid}>
          {weekdays.map(day => (
            <Text key={day.getTime()} style={[styles.text, styles.weekday, cellWidth, { color: colors.text }]}>
              {write(day, 'EEEEEE')}
            </Text>
          ))}
        </View>
      )}
      <View style={styles.grid}>
        {daysBefore > 0 && <View style={{ width: `${getCellWidth(DAYS_IN_WEEK) * daysBefore}%` }} />}
        {cells.map(renderCell)}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, minHeight: TOUCH_SIZE, justifyContent: 'center' },
  titleText: { ...Typography.fontStyleHeader4, fontWeight: 'bold', textAlign: 'center' },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  weekday: { paddingVertical: SPACING.S },
  cell: { height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center', borderRadius: TOUCH_SIZE / 2 },
  day: { width: TOUCH_SIZE, maxWidth: '100%', alignSelf: 'center' },
  text: { ...Typography.fontStyleBase, textAlign: 'center' },
});
