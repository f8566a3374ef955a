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
import { showOfflineWarning } from '#/foundation/feedback/messages';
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
import { PersonIconCircle } from './PersonIconCircle';
import { Pressable } from './Pressable';
import { useCanPerformOnline } from './useCanPerformOnline';

const { ICON_SIZE } = LayoutConstants;

interface Props {
  /** A practitioner's initials, or a patient's photo. */
  type: 'trigram' | 'photo';
  /** The initials, or the photo's address. */
  avatar?: string;
  avatarSize?: 'big' | 'regular' | 'small' | 'extraSmall' | 'xxs';
  /** Diameter of the person that stands in for a missing photo. */
  iconSize?: number;
  backgroundColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Adds the mark of a camera. */
  canSelectPicture?: boolean;
  onPress?: () => void;
  unavailableOffline?: boolean;
  loading?: boolean;
  testID?: string;
}

/** Of the circle's width: three letters fit. */
const LARGEST_INITIALS = 0.4;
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
  const isUnavailable = !useCanPerformOnline() && unavailableOffline;
  const look = [useStyles().avatar.regular, styles.centred, { backgroundColor }, containerStyle];
  const color = LIGHT_BACKGROUNDS.includes(backgroundColor) ? Colors.black : Colors.white;
  const text = StyleSheet.flatten([Typography.fontStyleHeader5, { color }, textStyle]) as TextStyle;
  const { width } = StyleSheet.flatten(look) as ViewStyle;
  // Letters grow on a tablet, and where the nurse has enlarged them; the circle doesn't.
  const fontSize = Math.min(Number(text.fontSize), Number(width) * LARGEST_INITIALS);
  const initials = (
    <Text allowFontScaling={false} style={[text, { fontSize }]}>
      {avatar}
    </Text>
  );
  const id = `${testID}${TestIds.avatar.TRIGRAM}`;

  if (!onPress) {
    return (
      <View testID={id} style={look}>
        {initials}
      </View>
    );
  }
  return (
    <Pressable role="button" testID={id} onPress={isUnavailable ? showOfflineWarning : onPress} style={look}>
      {initials}
    </Pressable>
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
  const veil = { width: iconSize, height: iconSize, borderRadius: iconSize / 2, backgroundColor: colors.background };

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
          // Callers style the circle, whichever element fills it.
          style={[sizes[avatarSize], containerStyle as StyleProp<ImageStyle>]}
        />
      )}
      {loading && (
        <View style={[styles.centred, styles.veil, veil, containerStyle]}>
          <BusyIndicator size="large" />
        </View>
      )}
    </>
  );
};

const CameraMark = ({ testID = '' }: Pick<Props, 'testID'>) => {
  const colors = useColors();
  return (
    <View
      testID={`${testID}${TestIds.avatar.SELECT_PHOTO}`}
      style={[
        styles.centred,
        styles.cameraMark,
        { backgroundColor: colors.primary, borderColor: colors.transparentOverlay },
      ]}
    >
      {mapToIcon(IconType.CAMERA, ICON_SIZE.XXS, colors.primaryButtonText)}
    </View>
  );
};

/** A person's photo, initials or stand-in. */
export const Avatar = (props: Props) => {
  const { type, avatar, avatarSize = 'regular', iconSize = ICON_SIZE.XXL, canSelectPicture, loading, testID } = props;
  const sizes = useStyles().avatar;
  const circle = type === 'trigram' ? <Trigram {...props} /> : <Photo {...props} />;

  if (!canSelectPicture && !loading) {
    return circle;
  }
  // The veil and the camera mark are placed by the edges of the circle.
  const photoSize = isBlank(avatar) ? iconSize : sizes[avatarSize].width;
  return (
    <View style={{ width: type === 'trigram' ? sizes.regular.width : photoSize }}>
      {circle}
      {canSelectPicture && <CameraMark testID={testID} />}
    </View>
  );
};

const styles = StyleSheet.create({
  centred: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  veil: { position: 'absolute', top: 0, left: 0, opacity: 0.5 },
  cameraMark: {
    position: 'absolute',
    bottom: 0,
    right: -5,
    width: ICON_SIZE.REGULAR,
    height: ICON_SIZE.REGULAR,
    borderRadius: ICON_SIZE.REGULAR / 2,
    borderWidth: 0.5,
  },
});
