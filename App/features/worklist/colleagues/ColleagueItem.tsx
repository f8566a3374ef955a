import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Screens } from '#/core/navigation/Screens';
import { mapToColor } from '#/foundation/codes/AvatarColor';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { Avatar } from '#/ui/components/Avatar';
import { Pressable } from '#/ui/components/Pressable';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  colleague: PractitionerRole;
  style?: StyleProp<ViewStyle>;
  /** Adds a button that opens her visits. */
  navigateToWorklist?: boolean;
  /** Called instead of opening her details. */
  onPress?: (colleague: PractitionerRole) => void;
}

const { SPACING, TOUCH_SIZE } = LayoutConstants;

export const ColleagueItem = ({ colleague, style, navigateToWorklist = false, onPress }: Props) => {
  const { t } = useTranslation();
  const { item, avatar } = useStyles();
  const colors = useColors();
  const canOpen = useCanOpen();
  const openDetails = canOpen(Screens.COLLEAGUE_DETAILS);
  const openWorkList = canOpen(Screens.COLLEAGUE_WORKLIST);
  const { resourceId, practitioner } = colleague;
  const name = `${practitioner.lastName ?? ''} ${practitioner.firstName ?? ''}`.trim();

  return (
    <View style={[item.item, style]}>
      <Pressable
        role="button"
        onPress={() => (onPress ? onPress(colleague) : openDetails?.({ colleagueId: resourceId }))}
        style={styles.person}
      >
        <Avatar
          type="trigram"
          avatar={practitioner.trigram}
          backgroundColor={mapToColor(practitioner.avatarColor)}
          containerStyle={avatar.small}
          textStyle={styles.initials}
          testID={resourceId}
        />
        <Text style={[item.mainText, styles.name]}>{name}</Text>
      </Pressable>
      {navigateToWorklist && openWorkList && (
        <PressableIcon
          testID={`${resourceId}calendar`}
          icon={IconType.CALENDAR}
          color={colors.primary}
          accessibilityLabel={`${t('worklist')}: ${name}`}
          onPress={() => openWorkList({ colleague })}
          style={styles.calendar}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  person: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.M,
    minHeight: 60,
    paddingVertical: SPACING.S,
    paddingHorizontal: SPACING.M,
  },
  // Not scaled with the window, because the avatar isn't either.
  initials: { fontSize: 14 },
  name: { flex: 1, fontWeight: '600' },
  calendar: { width: TOUCH_SIZE + SPACING.S, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
});
