import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Mark } from '#/ui/icons/Mark';
import { TestIds } from '#/ui/testIds/TestIds';
import { HeaderBar } from './HeaderBar';
import { ReaderConnectionIcon } from './ReaderConnectionIcon';

interface Props {
  canGoBack?: boolean;
  /** Default: goes back one screen. */
  onBack?: () => void;
  /** Shows the card reader's icon. */
  showEidConnection?: boolean;
}

/** The header with the app's name, for the main screens. */
export const LogoHeader = ({ canGoBack = false, onBack, showEidConnection = false }: Props) => {
  const { t } = useTranslation();
  const { headerText } = useColors();
  const navigation = useNavigation();
  return (
    <HeaderBar
      testID={TestIds.logoHeader.CONTAINER}
      onBack={canGoBack ? (onBack ?? (() => navigation.goBack())) : undefined}
      backTestID={TestIds.logoHeader.BACK_ICON}
      right={
        showEidConnection && (
          <ReaderConnectionIcon
            testID={TestIds.logoHeader.READER_CONNECTION}
            size={LayoutConstants.ICON_SIZE.SMALL}
            color={headerText}
          />
        )
      }
    >
      <View style={styles.brand}>
        <Mark />
        <Text testID={TestIds.logoHeader.TITLE} numberOfLines={1} style={[styles.title, { color: headerText }]}>
          <Text style={styles.brandWord}>{t('mireval')}</Text> {t('visitra')}
        </Text>
      </View>
    </HeaderBar>
  );
};

const styles = StyleSheet.create({
  // Without `pointerEvents`, it would cover part of the back arrow's touch area.
  brand: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: LayoutConstants.SPACING.S,
    pointerEvents: 'none',
  },
  title: { ...Typography.fontStyleHeader3 },
  brandWord: { fontWeight: 'bold' },
});
