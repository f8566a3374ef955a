import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { TestIds } from '#/ui/testIds/TestIds';
import { HeaderBar } from './HeaderBar';
import { shrinkToFit } from './shrinkToFit';

interface Props {
  /** Already translated. */
  title: string;
  /** Default: goes back one screen. */
  onBack?: () => void;
  /** Shows a close icon instead of the back arrow. */
  isModal?: boolean;
}

/** The header of screens that aren't about one patient. */
export const Header = ({ title, onBack, isModal = false }: Props) => {
  const { headerText } = useColors();
  const navigation = useNavigation();
  return (
    <HeaderBar
      testID={TestIds.header.CONTAINER}
      onBack={onBack ?? (navigation.canGoBack() ? () => navigation.goBack() : undefined)}
      backIcon={isModal ? IconType.CLOSE : IconType.ARROW_LEFT}
      backTestID={TestIds.header.BACK_ICON}
    >
      <View testID={TestIds.header.TITLE} style={styles.title}>
        <Text role="heading" {...shrinkToFit} style={[styles.text, { color: headerText }]}>
          {title}
        </Text>
      </View>
    </HeaderBar>
  );
};

const styles = StyleSheet.create({
  // Without `pointerEvents`, it would cover part of the back arrow's touch area.
  title: { flex: 1, alignItems: 'center', paddingHorizontal: LayoutConstants.SPACING.S, pointerEvents: 'none' },
  text: { ...Typography.fontStyleHeader3 },
});
