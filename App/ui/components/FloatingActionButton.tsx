import { useEffect, useState } from 'react';
import { Animated, Pressable as Backdrop, StyleSheet, View } from 'react-native';

import { showErrorMessage } from '#/foundation/feedback/messages';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { useBackButton } from '#/ui/forms/useBackButton';
import { shadow } from '#/ui/styles/shadow';
import { useIsLying } from '#/ui/styles/useIsLying';
import { useScreenWidth } from '#/ui/styles/useScreenWidth';
import { TestIds } from '#/ui/testIds/TestIds';
import { FloatingActionButtonItem, type FloatingAction } from './FloatingActionButtonItem';
import { FloatingActionMainButton, type MainButtonPresses } from './FloatingActionMainButton';
import { alignItemsMap, type FloatingPosition } from './floatingPosition';
import { PressableIcon } from './PressableIcon';

const { FAB, ICON_SIZE, SPACING } = LayoutConstants;
const DEFAULT_SIZE = 56;

interface Props extends MainButtonPresses {
  /** The menu that a press unfolds; without it the button is plain. */
  actions?: FloatingAction[];
  disabled?: boolean;
  /** Explains why the button is disabled; the default error message when left out. */
  onPressDisabled?: () => void;
  /** Opens the menu at first and whenever it changes. */
  active?: boolean;
  position?: FloatingPosition;
  verticalOrientation?: 'up' | 'down';
  size?: number;
  /** How far the icon turns when the menu opens. */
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

/** The round button over the corner of a screen. With actions it unfolds them over a darkened screen. */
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
  const width = useScreenWidth();
  const isLying = useIsLying();
  const [isOpen, setIsOpen] = useState(active);
  const [lastActive, setLastActive] = useState(active);
  const [progress] = useState(() => new Animated.Value(active ? 1 : 0));

  const fold = () => setIsOpen(false);
  useBackButton(isOpen && actions ? fold : undefined);

  if (active !== lastActive) {
    setLastActive(active);
    setIsOpen(active);
  }
  useEffect(() => {
    Animated.spring(progress, { toValue: isOpen ? 1 : 0, useNativeDriver: false }).start();
  }, [isOpen, progress]);

  if (disabled) {
    return <DisabledButton onPress={onPressDisabled} />;
  }

  const isUp = verticalOrientation === 'up';
  const items = isOpen && (
    <View style={[styles.items, { zIndex }, isLying && styles.line, !isUp && styles.itemsBelow]}>
      {actions?.map((action, index) => (
        <FloatingActionButtonItem
          key={action.title}
          {...action}
          index={index}
          anim={progress}
          parentSize={size}
          position={position}
          verticalOrientation={verticalOrientation}
          offsetX={isLying ? SPACING.NONE : undefined}
          onPress={() => {
            action.onPress?.();
            fold();
          }}
        />
      ))}
    </View>
  );

  return (
    <View style={[styles.layer, { zIndex }]}>
      <View style={[styles.screen, { width }]}>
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
            isLying && styles.low,
            { alignItems: alignItemsMap[position], justifyContent: isUp ? 'flex-end' : 'flex-start' },
          ]}
        >
          {/* The main button folds the menu for a screen reader and the keyboard. */}
          {isOpen && <Backdrop aria-hidden tabIndex={-1} onPress={fold} style={StyleSheet.absoluteFill} />}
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
              onPress?.();
              if (actions) {
                setIsOpen(!isOpen);
              }
            }}
          />
          {!isUp && items}
        </View>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'box-none' },
  // From edge to edge, also on a page that keeps to the column.
  screen: { flex: 1, pointerEvents: 'box-none' },
  backdrop: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  column: { ...StyleSheet.absoluteFill, paddingVertical: FAB.OFFSET, pointerEvents: 'box-none' },
  low: { paddingVertical: SPACING.XS },
  items: { alignSelf: 'stretch', pointerEvents: 'box-none' },
  // There is no room for three above each other.
  line: { flexDirection: 'row', justifyContent: 'flex-end', paddingRight: FAB.OFFSET },
  itemsBelow: { paddingTop: SPACING.L },
  disabled: {
    position: 'absolute',
    right: FAB.OFFSET,
    bottom: FAB.OFFSET,
    padding: SPACING.M,
    borderRadius: 30,
  },
});
