/*
 * Draws a card icon that follows the reader state in the store, and starts reading the card when
 * it is pressed. The state is reduced to connected or not, which decides between the full and the
 * outlined icon, the default colour and whether there is a dot. Screen readers still get the exact
 * state.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { useAppSelector } from '#/core/store/hooks';
import { selectReaderState } from '#/data/eid/eidSelectors';
import { useEidReader } from '#/data/eid/useEidReader';
import { ReaderState } from '#/foundation/codes/ReaderState';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Icons } from '#/ui/icons/Icons';
import { Pressable } from './Pressable';

const { HIT_SLOP, ICON_SIZE, TOUCH_SIZE } = LayoutConstants;
/**
 * The icon's size is divided by this to get the dot's diameter: an icon of 30 has a dot of 12.
 */
const DOT_SHARE = 2.5;

interface IndicatorProps {
  connected: boolean;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** The dot on the icon of a connected card reader. */
const ConnectivityIndicator = ({ connected, size = ICON_SIZE.REGULAR, style }: IndicatorProps) => {
  const { primary, transparentOverlay } = useColors();
  const side = size / DOT_SHARE;
  return connected ? (
    <View
      style={[
        styles.dot,
        {
          width: side,
          height: side,
          borderRadius: side / 2,
          backgroundColor: primary,
          borderColor: transparentOverlay,
        },
        style,
      ]}
    />
  ) : null;
};

interface Props {
  testID?: string;
  size?: number;
  /** Default: red while no reader is connected. */
  color?: string;
  style?: StyleProp<ViewStyle>;
  /** Shown below the icon. */
  name?: string;
}

/**
 * A state that isn't in this list counts as not connected: outlined icon, error colour unless
 * `color` is given, and no dot.
 */
const CONNECTED: readonly ReaderState[] = [ReaderState.CONNECTED, ReaderState.CARD_IN, ReaderState.READING];

/** Shows whether the card reader is connected. A press reads the card. */
export const ReaderConnectionIcon = ({ testID, size = ICON_SIZE.REGULAR, color, style, name }: Props) => {
  const { t } = useTranslation();
  const { error, identityValidationIcon, text } = useColors();
  const { readEidCard } = useEidReader();
  const readerState = useAppSelector(selectReaderState);
  const isConnected = CONNECTED.includes(readerState);
  // Extends the touch area to `TOUCH_SIZE`, but by no less than `HIT_SLOP.top`. If these were 44
  // and 5, an icon of 24 would get 10 above and below, and one of 40 would get 5 instead of 2. The
  // height of a name isn't counted.
  const above = Math.max(HIT_SLOP.top, (TOUCH_SIZE - size) / 2);

  const handlePress = () => {
    MatomoTracker.trackEvent(AnalyticsCategories.EID, AnalyticsActions.READ_EID_MANUALLY);
    readEidCard();
  };
  // `filter(Boolean)` drops a missing name, so that the label doesn't start with a full stop.
  return (
    <Pressable
      role="button"
      aria-label={[name, t(`readerState.${readerState}`)].filter(Boolean).join('. ')}
      testID={testID}
      hitSlop={{ ...HIT_SLOP, top: above, bottom: above }}
      onPress={handlePress}
      style={style}
    >
      <View>
        {isConnected ? (
          <Icons.CardFull color={color ?? identityValidationIcon} width={size} height={size} />
        ) : (
          <Icons.CardOutline color={color ?? error} width={size} height={size} />
        )}
        <ConnectivityIndicator connected={isConnected} size={size} />
      </View>
      {name !== undefined && <Text style={[styles.name, { color: text }]}>{name}</Text>}
    </Pressable>
  );
};

/**
 * The dot is placed in the inner `View`, which holds only the icon, so a name below doesn't affect
 * its position.
 */
const styles = StyleSheet.create({
  dot: { position: 'absolute', top: 0, right: 0, borderWidth: 0.5 },
  name: { ...Typography.fontStyleSmall, textAlign: 'center' },
});
