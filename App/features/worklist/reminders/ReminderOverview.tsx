/*
 * Shows a patient's reminders as cards with a title, a description and an optional end, beside a
 * border coloured by priority. The list component first settles whether there is anything to show:
 * nothing loaded yet, an empty list, or cards. Texts come from `ReminderFormatter`, and refreshing
 * is left to the parent through one callback, which also serves as the retry after a failed load.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { RemainingType } from '#/foundation/codes/RemainingType';
import type { Reminder } from '#/foundation/records/Reminder';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { ReminderUtil } from '#/foundation/util/ReminderUtil';
import { Card } from '#/ui/components/Card';
import { CardHeader } from '#/ui/components/CardHeader';
import { CardItem } from '#/ui/components/CardItem';
import { CardPlaceholders } from '#/ui/components/CardPlaceholders';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { RecyclingList } from '#/ui/components/RecyclingList';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ReminderFormatter } from './ReminderFormatter';

const { SPACING } = LayoutConstants;
const PRIORITY_BORDER = 8;

/**
 * `testID` is a prefix: the header, the description and the end each add their own suffix to it.
 */
interface ItemProps {
  reminder: Reminder;
  testID: string;
}

/** When the reminder ends by itself. */
const ReminderEnd = ({ reminder, testID }: ItemProps) => {
  const { t } = useTranslation();
  const { text } = useStyles();
  const { error } = useColors();
  // A missing `count` becomes 0 and so takes the plural text.
  const { remainingType, count = 0, dueDate, expired } = reminder;
  const textStyle = [text.label, text.italic, styles.end];
  // A count of 1 has its own text; 3, for example, goes through `afterXTimes` with the number
  // filled in.
  if (remainingType === RemainingType.TIMES) {
    return (
      <Text testID={`${testID}_endsOnTimes`} style={textStyle}>
        {count === 1 ? t('reminderOverview.after1Time') : t('reminderOverview.afterXTimes', { count })}
      </Text>
    );
  }
  // The date turns to the error colour once `expired` is set. Any other type, or a date type
  // without a `dueDate`, renders nothing.
  return remainingType === RemainingType.DATE && dueDate ? (
    <Text testID={`${testID}_endsOnDate`} style={[textStyle, expired && { color: error }]}>
      {DateFormatter.formatToStandardDate(dueDate)}
    </Text>
  ) : null;
};

/**
 * The border colour depends on the reminder and is set here; its width is in the shared card
 * style.
 */
const ReminderItem = ({ reminder, testID }: ItemProps) => (
  <Card testID={testID} style={[styles.card, { borderLeftColor: ReminderUtil.getColorForPriority(reminder.priority) }]}>
    <CardHeader testID={`${testID}_header`}>{ReminderFormatter.formatTitle(reminder)}</CardHeader>
    <CardItem testID={`${testID}_description`} style={styles.description}>
      {ReminderFormatter.formatDescription(reminder)}
    </CardItem>
    <ReminderEnd reminder={reminder} testID={testID} />
  </Card>
);

interface Props {
  /** Absent until they were loaded once. */
  reminders?: Reminder[];
  /**
   * With reminders present this drives the refresh indicator; without them it chooses between
   * placeholders and the failure page.
   */
  loading: boolean;
  onRefresh: () => void;
}

export const ReminderOverview = ({ reminders, loading, onRefresh }: Props) => {
  const { t } = useTranslation();
  // Undefined and empty differ: undefined means no load has succeeded, so once loading stops it
  // counts as a failure. An empty array is a valid answer and gets its own text below.
  if (!reminders) {
    return loading ? <CardPlaceholders /> : <LoadFailed onRetry={onRefresh} />;
  }
  // Handled apart from the list, but still refreshable, so new reminders can be fetched from the
  // empty page too.
  if (reminders.length === 0) {
    return (
      <ListEmptyComponent
        icon={IconType.TASK}
        label={t('reminderOverview.listEmpty')}
        refreshing={loading}
        onRefresh={onRefresh}
      />
    );
  }
  // Earlier cards stay on screen during a refresh, because `loading` only feeds the indicator
  // here.
  return (
    <RecyclingList
      testID={TestIds.reminder.FLASHLIST}
      data={reminders}
      keyExtractor={({ resourceId }) => resourceId}
      renderItem={({ item }) => <ReminderItem reminder={item} testID={`${TestIds.reminder.ITEM}_${item.resourceId}`} />}
      refreshing={loading}
      onRefresh={onRefresh}
      contentContainerStyle={styles.list}
    />
  );
};

const styles = StyleSheet.create({
  list: { paddingVertical: SPACING.S },
  card: { marginHorizontal: SPACING.M, marginVertical: SPACING.XS, borderLeftWidth: PRIORITY_BORDER },
  description: { ...Typography.fontStyleBase, marginTop: SPACING.XS, marginBottom: SPACING.XS },
  end: { ...Typography.fontStyleSmall },
});
