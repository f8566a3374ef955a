import { StyleSheet, Text, View } from 'react-native';

import { InterventionRequestStatus } from '#/foundation/codes/InterventionRequestStatus';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

const { ICON_SIZE, SPACING } = LayoutConstants;
const BADGE_SIZE = ICON_SIZE.SMALL + SPACING.M;

interface Props {
  title?: string;
  /** Hidden while the row is expanded. */
  description?: string;
  isExpanded: boolean;
  /** Background colour of the expanded row. */
  expandedColor?: string;
  /** Shown before the title. */
  icon?: IconType;
  iconColor?: string;
  iconBackgroundColor?: string;
  status?: InterventionRequestStatus;
  noInnerMargin?: boolean;
  testID?: string;
}

/** The row of a record that can be expanded. */
export const PatientRecordItemHeader = ({
  title,
  description,
  isExpanded,
  expandedColor,
  icon,
  iconColor,
  iconBackgroundColor,
  status = InterventionRequestStatus.ACTIVE,
  noInnerMargin = false,
  testID,
}: Props) => {
  const colors = useColors();
  const { item } = useStyles();
  const isCompleted = status === InterventionRequestStatus.COMPLETE;
  const openColor = isExpanded ? (expandedColor ?? colors.selectedBackground) : colors.background;
  const badgeColor = iconBackgroundColor ?? colors.primary;
  return (
    <View
      testID={testID}
      style={[
        styles.row,
        isExpanded && noInnerMargin && styles.flush,
        { backgroundColor: isCompleted ? colors.disabled : openColor },
        isCompleted && styles.completed,
      ]}
    >
      {icon && (
        <View style={[styles.badge, { backgroundColor: isCompleted ? colors.disabled : badgeColor }]}>
          {mapToIcon(icon, ICON_SIZE.SMALL, iconColor ?? colors.primaryButtonText)}
        </View>
      )}
      <View style={[styles.text, !noInnerMargin && styles.innerMargin]}>
        <Text testID={TestIds.patientRecordItemHeader.TITLE} style={[item.mainText, styles.title]}>
          {title}
        </Text>
        {!isExpanded && Boolean(description) && (
          <Text testID={TestIds.patientRecordItemHeader.DESCRIPTION} style={item.subText}>
            {description}
          </Text>
        )}
      </View>
      {isExpanded
        ? mapToIcon(IconType.CHEVRON_UP, ICON_SIZE.SMALL, colors.coloredBackgroundText)
        : mapToIcon(IconType.CHEVRON_DOWN, ICON_SIZE.SMALL)}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 60,
    paddingVertical: SPACING.S,
    paddingLeft: SPACING.XS,
    paddingRight: SPACING.M,
  },
  flush: { paddingBottom: SPACING.NONE },
  completed: { opacity: 0.5 },
  badge: {
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    borderRadius: BADGE_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { flex: 1 },
  innerMargin: { marginHorizontal: SPACING.S },
  title: { fontWeight: 'bold' },
});
