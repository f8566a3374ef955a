/*
 * Draws one care plan as a pressable row: title, date and frequency on the left, then the number
 * of prescriptions, a wound care mark and a chevron. The texts for date and frequency come from
 * CarePlanFormatter. The row holds no state and leaves navigation to onPress.
 */
import { StyleSheet, Text, View } from 'react-native';

import { CarePlanCategory } from '#/foundation/codes/CarePlanCategory';
import { CarePlanStatus } from '#/foundation/codes/CarePlanStatus';
import type { CarePlan } from '#/foundation/records/CarePlan';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { CarePlanFormatter } from '#/foundation/util/CarePlanFormatter';
import { Pressable } from '#/ui/components/Pressable';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  item: CarePlan;
  onPress: () => void;
}

export const CarePlanItem = ({ item: carePlan, onPress }: Props) => {
  const colors = useColors();
  const { container, item, text } = useStyles();
  // A plan without interventionRequests counts as having none, so the row shows 0 instead of
  // failing on length.
  const { title, status, category, startDate, interventionRequests = [] } = carePlan;
  const ids = TestIds.carePlanItem;
  // Any status other than ACTIVE gives the row the disabled look, but only the look: it can still
  // be pressed to open the plan. The date line is left out when there is no startDate, while the
  // frequency line is rendered regardless.
  return (
    <Pressable role="button" testID={ids.ITEM} onPress={onPress} style={container.bottomBorder}>
      <View style={[styles.row, status !== CarePlanStatus.ACTIVE && item.disabled]}>
        <View style={styles.text}>
          <Text testID={ids.TITLE} style={[item.mainText, styles.title]}>
            {title}
          </Text>
          {startDate && (
            <Text testID={ids.DATE} style={text.value}>
              {CarePlanFormatter.formatDate(carePlan)}
            </Text>
          )}
          <Text testID={ids.FREQUENCY} style={text.value}>
            {CarePlanFormatter.formatFrequency(carePlan)}
          </Text>
        </View>
        <View style={styles.marks}>
          <View style={styles.prescriptions}>
            {mapToIcon(IconType.PRESCRIPTION, ICON_SIZE.XS, colors.primary)}
            <Text testID={ids.PRESCRIPTIONS_COUNT} style={[styles.count, { color: colors.primary }]}>
              {interventionRequests.length}
            </Text>
          </View>
          <View style={styles.category}>
            {category === CarePlanCategory.WOUNDCARE && mapToIcon(IconType.WOUNDCARE, ICON_SIZE.XS, colors.woundCare)}
          </View>
        </View>
        {mapToIcon(IconType.CHEVRON_RIGHT, ICON_SIZE.SMALL)}
      </View>
    </Pressable>
  );
};

/**
 * The text column takes the remaining width through flex: 1, which pushes the marks and the
 * chevron to the right edge. The minHeight of category equals the icon size, so its space stays
 * reserved when there is no wound care icon and the prescription count sits at the same height in
 * both cases.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.S,
    paddingVertical: SPACING.S,
    paddingHorizontal: SPACING.M,
  },
  text: { flex: 1, gap: SPACING.XXS },
  title: { fontWeight: 'bold' },
  marks: { gap: SPACING.XS },
  prescriptions: { flexDirection: 'row', alignItems: 'center', gap: SPACING.XXS },
  category: { minHeight: ICON_SIZE.XS },
  count: { ...Typography.fontStyleSmall, fontWeight: 'bold' },
});
