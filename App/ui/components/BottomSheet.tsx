import { useEffect, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Animated,
  Easing,
  Platform,
  StyleSheet,
  Text,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { useStyles } from '#/ui/styles/useStyles';
import { useIsCovered } from './Covered';
import { Modal } from './Modal';
import { Pressable } from './Pressable';
import { PressableIcon } from './PressableIcon';
import { useSafeArea } from './useSafeArea';

const { BORDER_RADIUS, SPACING, TOUCH_AREA, TOUCH_SIZE } = LayoutConstants;
const SLIDE_DURATION = 300;
/** Moves the sheet below the edge of any screen. */
const HIDDEN_OFFSET = 1000;

interface Props {
  isVisible: boolean;
  /** Called when the closing animation has ended. Must set `isVisible` to false. */
  onClose: () => void;
  /** Lets the nurse close the sheet with an icon, the back button or a tap on the backdrop. */
  closeable?: boolean;
  /** Called instead of `onClose` when the left button closed the sheet. */
  onCancel?: () => void;
  headerTitle?: string;
  headerTitleStyle?: StyleProp<TextStyle>;
  /** Replaces the title. */
  centerHeaderComponent?: ReactNode;
  leftIcon?: string;
  leftIconStyle?: StyleProp<TextStyle>;
  leftButtonText?: string;
  leftButtonTextStyle?: StyleProp<TextStyle>;
  leftButtonStyle?: StyleProp<ViewStyle>;
  leftHeaderComponent?: ReactNode;
  children?: ReactNode;
  testID?: string;
}

const timing = (value: Animated.Value, toValue: number, easing?: (value: number) => number) =>
  Animated.timing(value, { toValue, easing, duration: SLIDE_DURATION, useNativeDriver: Platform.OS !== 'web' });

const useSlide = (isShown: boolean) => {
  const [offset] = useState(() => new Animated.Value(HIDDEN_OFFSET));
  const [backdrop] = useState(() => new Animated.Value(0));
  const [isSettled, setIsSettled] = useState(false);
  const [slide] = useState(() => (isOpening: boolean, onEnd: () => void) => {
    timing(offset, isOpening ? 0 : HIDDEN_OFFSET, Easing.inOut(Easing.ease)).start();
    timing(backdrop, isOpening ? 1 : 0).start(({ finished }) => {
      if (finished) {
        onEnd();
      }
    });
  });

  useEffect(() => {
    if (!isShown) {
      return;
    }
    slide(true, () => setIsSettled(true));
    return () => {
      // The owner or the app lock may hide the sheet during an animation. Without this, the end of that animation would
      // still call `onClose`, and the next opening would not slide in.
      offset.stopAnimation();
      backdrop.stopAnimation();
      offset.setValue(HIDDEN_OFFSET);
      backdrop.setValue(0);
      setIsSettled(false);
    };
  }, [isShown, slide, offset, backdrop]);

  const slideAway = (onEnd: () => void) => {
    setIsSettled(false);
    slide(false, onEnd);
  };
  return { offset, backdrop, isSettled, slideAway };
};

/** A sheet that slides up from the bottom. It never hides itself: its owner does, when `onClose` is called. */
export const BottomSheet = ({
  isVisible,
  onClose,
  closeable = false,
  onCancel,
  headerTitle,
  headerTitleStyle,
  centerHeaderComponent,
  leftIcon,
  leftIconStyle,
  leftButtonText,
  leftButtonTextStyle,
  leftButtonStyle,
  leftHeaderComponent,
  children,
  testID,
}: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { container } = useStyles();
  const { bottom, left, right } = useSafeArea();
  const isCovered = useIsCovered();
  const { offset, backdrop, isSettled, slideAway } = useSlide(isVisible && !isCovered);
  // Without this, a double tap on the button that opens the sheet could close it or press something in it.
  const touchStyle = !isSettled && styles.sliding;
  const close = closeable ? () => slideAway(onClose) : undefined;

  const renderLeft = () => {
    if (leftIcon) {
      return <Text style={[styles.text, { color: colors.text }, leftIconStyle]}>{leftIcon}</Text>;
    }
    if (!leftButtonText) {
      return leftHeaderComponent;
    }
    return (
      <Pressable role="button" onPress={() => slideAway(onCancel ?? onClose)} style={[styles.button, leftButtonStyle]}>
        <Text style={[styles.text, { color: colors.text }, leftButtonTextStyle]}>{leftButtonText}</Text>
      </Pressable>
    );
  };

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      visible={isVisible}
      onRequestClose={close}
      aria-label={headerTitle ?? t('actions')}
      testID={testID}
    >
      <Animated.View
        style={[StyleSheet.absoluteFill, { backgroundColor: colors.transparentOverlay, opacity: backdrop }, touchStyle]}
      >
        {/* Not a `Pressable`, which a browser gives the focus when the sheet opens. The close icon is there for keyboards. */}
        <View
          collapsable={false}
          aria-hidden
          onStartShouldSetResponder={() => true}
          onResponderRelease={close}
          style={styles.backdrop}
        />
      </Animated.View>
      {/* For `collapsable`, see `Covered`. */}
      <View collapsable={false} style={[styles.layer, touchStyle]}>
        <Animated.View
          style={[
            container.column,
            styles.sheet,
            { backgroundColor: colors.background, paddingBottom: bottom, paddingLeft: left, paddingRight: right },
            { transform: [{ translateY: offset }] },
          ]}
        >
          <View style={styles.header}>
            {renderLeft()}
            {centerHeaderComponent ?? (
              <Text role="heading" style={[styles.title, { color: colors.text }, headerTitleStyle]}>
                {headerTitle}
              </Text>
            )}
            {close && <PressableIcon icon={IconType.CLOSE} onPress={close} style={TOUCH_AREA} />}
          </View>
          {children}
        </Animated.View>
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  backdrop: { flex: 1 },
  layer: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  sliding: { pointerEvents: 'none' },
  sheet: {
    maxHeight: '75%',
    borderTopLeftRadius: BORDER_RADIUS.L,
    borderTopRightRadius: BORDER_RADIUS.L,
    overflow: 'hidden',
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: TOUCH_SIZE,
    paddingLeft: SPACING.M,
  },
  text: { ...Typography.fontStyleBase },
  title: { ...Typography.fontStyleHeader3, flexShrink: 1, paddingVertical: SPACING.S },
  button: { minHeight: TOUCH_SIZE, justifyContent: 'center' },
});
