/*
 * Renders a year as a centred heading between dashes, such as "-- 2024 --" for "2024". The year is
 * also part of the test ID, which tells the headings of different years apart.
 */
import { StyleSheet, Text } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { TestIds } from '#/ui/testIds/TestIds';

export const JournalYearHeader = ({ year }: { year: string }) => (
  <Text
    role="heading"
    testID={`${TestIds.journal.YEAR_HEADER}_${year}`}
    style={[styles.year, { color: useColors().secondaryText }]}
  >
    {`-- ${year} --`}
  </Text>
);

const styles = StyleSheet.create({
  year: { ...Typography.fontStyleBase, textAlign: 'center', paddingVertical: LayoutConstants.SPACING.S },
});
