import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { HeaderFrame } from './HeaderFrame';
import { OfflineComponent } from './OfflineComponent';
import { OfflineQueueComponent } from './OfflineQueueComponent';
import { PressableIcon } from './PressableIcon';
import { useHeaderBack } from './useHeaderBack';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  testID: string;
  /** Without it, the back icon is hidden. */
  onBack?: () => void;
  backIcon?: IconType;
  backTestID: string;
  /** Shown in the centre. */
  children: ReactNode;
  /** Icons in the size and colour of the back icon. */
  right?: ReactNode;
}

/** A screen's header, with messages about the connection below it. */
export const HeaderBar = ({ testID, onBack, backIcon = IconType.ARROW_LEFT, backTestID, children, right }: Props) => {
  const colors = useColors();
  const goBack = useHeaderBack(onBack);
  return (
    <HeaderFrame>
      <View testID={testID} style={styles.bar}>
        <View style={styles.side}>
          {onBack && (
            <PressableIcon
              testID={backTestID}
              icon={backIcon}
              size={ICON_SIZE.SMALL}
              color={colors.headerText}
              onPress={goBack}
            />
          )}
        </View>
        {children}
        <View style={styles.side}>{right}</View>
      </View>
      <OfflineComponent />
      <OfflineQueueComponent />
    </HeaderFrame>
  );
};

const styles = StyleSheet.create({
  bar: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: SPACING.M },
  side: { minWidth: ICON_SIZE.SMALL, flexDirection: 'row', gap: SPACING.M },
});
