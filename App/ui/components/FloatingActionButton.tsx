import { useEffect, useRef, useState } from 'react';
import { Animated, Pressable as Backdrop, StyleSheet, View } from 'react-native';

import { showErrorMessage } from '#/foundation/feedback/messages';
import { DOUBLE_TAP_MS } from '#/foundation/feedback/moves';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { useBackButton } from '#/ui/forms/useBackButton';
import { shadow } from '#/ui/styles/shadow';
import { useIsLandscape } from '#/ui/styles/useIsLandscape';
import { TestIds } from '#/ui/testIds/TestIds';
import { FloatingActionButtonItem, type FloatingAction } from './FloatingActionButtonItem';
import { FloatingActionMainButton, type MainButtonPresses } from './FloatingActionMainButton';
import { alignItemsMap, type FloatingPosition } from './floatingPosition';
import { PressableIcon } from './PressableIcon';
import { useIsPageHidden } from './TabPages';

const { FAB, ICON_SIZE, SPACING } = LayoutConstants;
const DEFAULT_SIZE = 56;

interface Props extends MainButtonPresses {
  /** The menu that a press opens. */
  actions?: FloatingAction[];
  disabled?: boolean;
  /** Should explain why the button is disabled. Default: a general error message. */
  onPressDisabled?: () => void;
  /** Whether the menu is open initially. Later changes open or close it. */
  active?: boolean;
  position?: FloatingPosition;
  verticalOrientation?: 'up' | 'down';
  size?: number;
  /** How far the icon rotates when the menu opens. */
  degrees?: number;
  icon?: IconType;
  buttonColor?: string;
  bgColor?: string;
  bgOpacity?: number;
  zIndex?: number;
  testID?: string;
}

const DisabledButton = ({ onPress }: { onPress: () => void }) => {
  const colors = useColors();
  return (
    <PressableIcon
      icon={IconType.ADD}
      size={ICON_SIZE.REGULAR}
      color={colors.primaryButtonText}
      onPress={onPress}
      style={[
        styles.disabled,
        { backgroundColor: colors.disabled },
        shadow({ color: colors.shadow, x: 0, y: 5, opacity: 0.35, radius: 3, elevation: 5 }),
      ]}
    />
  );
};

/** A round button over the corner of a screen. With `actions`, it opens them as a menu over the dimmed screen. */
export const FloatingActionButton = ({
  actions,
  onPress,
  disabled = false,
  onPressDisabled = () => showErrorMessage(),
  active = false,
  position = 'right',
  verticalOrientation = 'up',
  size = DEFAULT_SIZE,
  degrees = 45,
  icon = IconType.ADD,
  buttonColor,
  bgColor,
  bgOpacity = 1,
  zIndex,
  testID = TestIds.fab.BUTTON,
  ...presses
}: Props) => {
  const colors = useColors();
  const isLandscape = useIsLandscape();
  const [isOpen, setIsOpen] = useState(active);
  const [lastActive, setLastActive] = useState(active);
  const [progress] = useState(() => new Animated.Value(active ? 1 : 0));

  const openedAt = useRef(0);
  const close = () => setIsOpen(false);
  useBackButton(isOpen && actions ? close : undefined);

  if (active !== lastActive) {
    setLastActive(active);
    setIsOpen(active);
  }
  const isPageHidden = useIsPageHidden();
  if (isPageHidden && isOpen) {
    setIsOpen(false);
  }
  useEffect(() => {
    Animated.spring(progress, { toValue: isOpen ? 1 : 0, useNativeDriver: false }).start();
  }, [isOpen, progress]);

  if (disabled) {
    return <DisabledButton onPress={onPressDisabled} />;
  }

  const isUp = verticalOrientation === 'up';
  const items = isOpen && (
    <View style={[styles.items, { zIndex }, isLandscape && styles.row, !isUp && styles.itemsBelow]}>
      {actions?.map((action, index) => (
        <FloatingActionButtonItem
          key={action.title}
          {...action}
          index={index}
          anim={progress}
          parentSize={size}
          position={position}
          verticalOrientation={verticalOrientation}
          offsetX={isLandscape ? SPACING.NONE : undefined}
          onPress={() => {
            action.onPress?.();
            close();
          }}
        />
      ))}
    </View>
  );

  return (
    <View style={[styles.layer, { zIndex }]}>
      <Animated.View
        style={[
          styles.backdrop,
          {
            backgroundColor: bgColor ?? colors.transparentOverlay,
            opacity: progress.interpolate({ inputRange: [0, 1], outputRange: [0, bgOpacity], extrapolate: 'clamp' }),
          },
        ]}
      />
      <View
        style={[
          styles.column,
          { alignItems: alignItemsMap[position], justifyContent: isUp ? 'flex-end' : 'flex-start' },
        ]}
      >
        {/* Screen readers and keyboards close the menu with the main button instead. */}
        {isOpen && <Backdrop aria-hidden tabIndex={-1} onPress={close} style={StyleSheet.absoluteFill} />}
        {isUp && items}
        <FloatingActionMainButton
          {...presses}
          testID={testID}
          anim={progress}
          position={position}
          zIndex={zIndex}
          size={size}
          buttonColor={buttonColor ?? colors.fab}
          degrees={degrees}
          icon={icon}
          isExpanded={actions && isOpen}
          onPress={() => {
            // A double tap must not close the menu that it has just opened.
            if (isOpen && Date.now() - openedAt.current < DOUBLE_TAP_MS) {
              return;
            }
            onPress?.();
            if (actions) {
              openedAt.current = Date.now();
              setIsOpen(!isOpen);
            }
          }}
        />
        {!isUp && items}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  backdrop: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  column: { ...StyleSheet.absoluteFill, paddingVertical: SPACING.S, pointerEvents: 'box-none' },
  items: { alignSelf: 'stretch', pointerEvents: 'box-none' },
  // In landscape, three actions don't fit above each other.
  row: { flexDirection: 'row', justifyContent: 'flex-end', paddingRight: FAB.OFFSET },
  itemsBelow: { paddingTop: SPACING.L },
  disabled: {
    position: 'absolute',
    right: FAB.OFFSET,
    bottom: SPACING.S,
    padding: SPACING.M,
    borderRadius: 30,
  },
});
