import { StyleSheet, Text, View } from 'react-native';
import { BannerType, type Banner } from '#/core/banner/Banner';
import { describeFailure } from '#/core/http/transportErrors';
import { openLink } from '#/device/links';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { TestIds } from '#/ui/testIds/TestIds';
import { BannerFormatter } from './BannerFormatter';

const { BORDER_RADIUS, ICON_SIZE, SPACING, TOUCH_AREA, TOUCH_SIZE } = LayoutConstants;

const COLOURS = {
  [BannerType.INFO]: 'info',
  [BannerType.WARNING]: 'warning',
  [BannerType.DANGER]: 'danger',
  [BannerType.SUCCESS]: 'success',
} as const;

const openAddress = (address: string) =>
  openLink(/^https?:\/\//.test(address) ? address : `https://${address}`).catch((failure: unknown) =>
    console.warn('[BannerNotification] Could not open url', describeFailure(failure)),
  );

interface Props {
  banner: Banner;
  onPressClose: () => void;
}

export const BannerNotification = ({ banner, onPressClose }: Props) => {
  const { notification } = useColors();
  const testID = `${TestIds.banner.BANNER_NOTIFICATION}_${banner.id}`;
  return (
    <View
      role="status"
      testID={testID}
      style={[styles.strip, { backgroundColor: notification[COLOURS[banner.type]].background }]}
    >
      <Text style={styles.text}>
        {BannerFormatter.formatBannerText(banner).map(({ text, isLink }) =>
          isLink ? (
            <Text key={text} role="link" style={styles.link} onPress={() => void openAddress(text)}>
              {text}
            </Text>
          ) : (
            text
          ),
        )}
      </Text>
      {!banner.permanent && (
        <PressableIcon
          testID={`${testID}_close`}
          icon={IconType.CLOSE}
          size={ICON_SIZE.SMALL}
          color={Colors.white}
          onPress={onPressClose}
          style={TOUCH_AREA}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', minHeight: TOUCH_SIZE, borderRadius: BORDER_RADIUS.S },
  text: { ...Typography.fontStyleBase, flex: 1, minWidth: 0, color: Colors.white, padding: SPACING.S },
  link: { fontWeight: 'bold', textDecorationLine: 'underline' },
});
