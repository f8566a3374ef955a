/*
 * Draws a person as initials on a coloured circle, as a photo, or as a person icon where there is
 * no photo. `Avatar` chooses between `Trigram` and `Photo` and hands on all its props. Only for a
 * camera badge or while loading does it add a wrapper, whose edges place what lies on top.
 */
import {
  Image,
  StyleSheet,
  Text,
  View,
  type ImageStyle,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { mapToColor } from '#/foundation/codes/AvatarColor';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { isBlank } from '#/foundation/util/TextUtil';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { BusyIndicator } from './BusyIndicator';
import { ButtonOrView } from './ButtonOrView';
import { PersonIconCircle } from './PersonIconCircle';
import { useOnlinePress } from './useOnlinePress';

const { ICON_SIZE } = LayoutConstants;

interface Props {
  /** A practitioner's initials, or a patient's photo. */
  type: 'trigram' | 'photo';
  /** The initials, or the URL of the photo. */
  avatar?: string;
  /**
   * Applies to a photo only: initials start from the regular size, and the person icon has
   * `iconSize`.
   */
  avatarSize?: 'big' | 'regular' | 'small' | 'extraSmall' | 'xxs';
  /** Diameter of the person icon that is shown when there is no photo. */
  iconSize?: number;
  /**
   * Fills the circle behind initials or the person icon. A photo doesn't use it.
   */
  backgroundColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Shows a camera badge. */
  canSelectPicture?: boolean;
  /**
   * Read by `Trigram` only, so a photo becomes pressable through what surrounds it.
   */
  onPress?: () => void;
  unavailableOffline?: boolean;
  /**
   * Lays a busy indicator over the photo or the person icon. Initials don't show one.
   */
  loading?: boolean;
  testID?: string;
}

/** Largest font size, as a share of the circle's width, at which three letters fit. */
const MAX_FONT_SHARE = 0.4;
/**
 * On these the initials are black, on all others white. Colours are compared as exact strings, so
 * the same colour in another notation counts as a different one.
 */
const LIGHT_BACKGROUNDS: (string | undefined)[] = [mapToColor('cyan'), mapToColor('yellow'), Colors.white];

const Trigram = ({
  avatar,
  backgroundColor,
  containerStyle,
  textStyle,
  onPress,
  unavailableOffline = false,
  testID = '',
}: Props) => {
  // Later styles win, so `containerStyle` can change the size as well as the colour.
  const circleStyle = [useStyles().avatar.regular, styles.centred, { backgroundColor }, containerStyle];
  const color = LIGHT_BACKGROUNDS.includes(backgroundColor) ? Colors.black : Colors.white;
  const text = StyleSheet.flatten([Typography.fontStyleHeader5, { color }, textStyle]) as TextStyle;
  // Flattened to find the width that is left once all styles are merged. It must be a number,
  // because a percentage would turn `fontSize` into `NaN`. At a width of 40 the limit is 16: a
  // font size of 20 becomes 16, and 14 stays 14.
  const { width } = StyleSheet.flatten(circleStyle) as ViewStyle;
  // Fonts are larger on a tablet and where the nurse has enlarged them, but the circle isn't.
  const fontSize = Math.min(Number(text.fontSize), Number(width) * MAX_FONT_SHARE);

  return (
    <ButtonOrView
      testID={`${testID}${TestIds.avatar.TRIGRAM}`}
      onPress={useOnlinePress(unavailableOffline, onPress)}
      style={circleStyle}
    >
      <Text allowFontScaling={false} style={[text, { fontSize }]}>
        {avatar}
      </Text>
    </ButtonOrView>
  );
};

const Photo = ({
  avatar,
  avatarSize = 'regular',
  iconSize = ICON_SIZE.XXL,
  backgroundColor,
  containerStyle,
  unavailableOffline,
  loading = false,
  testID = '',
}: Props) => {
  const colors = useColors();
  const sizes = useStyles().avatar;
  // Half the width as radius makes a circle, such as 30 for an `iconSize` of 60. `styles.overlay`
  // makes it half transparent, so the picture stays visible beneath the indicator.
  const overlay = { width: iconSize, height: iconSize, borderRadius: iconSize / 2, backgroundColor: colors.background };

  return (
    <>
      {isBlank(avatar) ? (
        <PersonIconCircle
          testID={`${testID}${TestIds.avatar.PERSON_ICON}`}
          size={iconSize}
          backgroundColor={backgroundColor ?? colors.secondaryBackground}
          unavailableOffline={unavailableOffline}
          style={containerStyle}
        />
      ) : (
        <Image
          testID={`${testID}${TestIds.avatar.PHOTO}`}
          source={{ uri: avatar }}
          // `containerStyle` applies to the circle, whether it is an image or a view.
          style={[sizes[avatarSize], containerStyle as StyleProp<ImageStyle>]}
        />
      )}
      {loading && (
        <View style={[styles.centred, styles.overlay, overlay, containerStyle]}>
          <BusyIndicator size="large" />
        </View>
      )}
    </>
  );
};

/**
 * Has no press handler: it only shows that the picture can be chosen. It is positioned absolutely,
 * so it relies on the wrapper in `Avatar`.
 */
const CameraBadge = ({ testID = '' }: Pick<Props, 'testID'>) => {
  const colors = useColors();
  return (
    <View
      testID={`${testID}${TestIds.avatar.SELECT_PHOTO}`}
      style={[
        styles.centred,
        styles.cameraBadge,
        { backgroundColor: colors.primary, borderColor: colors.transparentOverlay },
      ]}
    >
      {mapToIcon(IconType.CAMERA, ICON_SIZE.XXS, colors.primaryButtonText)}
    </View>
  );
};

export const Avatar = (props: Props) => {
  const { type, avatar, avatarSize = 'regular', iconSize = ICON_SIZE.XXL, canSelectPicture, loading, testID } = props;
  const sizes = useStyles().avatar;
  const circle = type === 'trigram' ? <Trigram {...props} /> : <Photo {...props} />;

  // Without anything on top, the circle is returned bare, so its own styles place it directly in
  // the parent's layout.
  if (!canSelectPicture && !loading) {
    return circle;
  }
  // The overlay and the badge are positioned by this wrapper's edges, so it has the width of the circle.
  const photoSize = isBlank(avatar) ? iconSize : sizes[avatarSize].width;
  return (
    <View style={{ width: type === 'trigram' ? sizes.regular.width : photoSize }}>
      {circle}
      {canSelectPicture && <CameraBadge testID={testID} />}
    </View>
  );
};

/**
 * The negative `right` lets the badge stick out 5 beyond the wrapper's edge. The overlay starts at
 * the top left corner, where the circle begins too.
 */
const styles = StyleSheet.create({
  centred: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  overlay: { position: 'absolute', top: 0, left: 0, opacity: 0.5 },
  cameraBadge: {
    position: 'absolute',
    bottom: 0,
    right: -5,
    width: ICON_SIZE.REGULAR,
    height: ICON_SIZE.REGULAR,
    borderRadius: ICON_SIZE.REGULAR / 2,
    borderWidth: 0.5,
  },
});
