/*
 * Lays out a page with the brand and, below or beside it, the actions passed as children. A
 * picture fills the background and the content scrolls over it, so the actions stay within reach
 * in a small window. The window's height alone decides between column and row, and the page
 * changes over when the phone is turned.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { useSafeArea } from '#/ui/components/useSafeArea';
import { Mark } from '#/ui/icons/Mark';
import { Images } from '#/ui/images/Images';

const { MARK_SIZE, SPACING } = LayoutConstants;

/** In a lower window, such as a phone in landscape, the actions are beside the brand. */
const MIN_COLUMN_HEIGHT = 560;

interface Props {
  /**
   * Without it, a press on the app's title does nothing. With it, the title still gives no visible
   * sign of being pressable, as its highlighting is suppressed.
   */
  onTitlePress?: () => void;
  /** The actions, below or beside the brand. */
  children: ReactNode;
}

/** The background of the sign-in and lock screens. */
export const BrandPage = ({ onTitlePress, children }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  // A height of 800 gives the column, 360 the row; exactly 560 is still a column.
  const isLow = useWindowDimensions().height < MIN_COLUMN_HEIGHT;
  return (
    <View style={[styles.page, { backgroundColor: colors.background }]}>
      {/* The picture extends behind the phone's navigation bar. */}
      <View aria-hidden style={[StyleSheet.absoluteFill, { bottom: -useSafeArea().bottom }]}>
        <Image
          source={Images.login_background}
          resizeMode="cover"
          style={[styles.picture, { opacity: colors.loginBackgroundOpacity }]}
        />
      </View>
      <ScrollView contentContainerStyle={[styles.content, isLow && styles.low]}>
        <View style={[styles.brand, isLow && styles.half]}>
          <Mark width={MARK_SIZE.XXL} height={MARK_SIZE.XXL} />
          <Text role="heading" style={[styles.brandWord, { color: colors.text }]}>
            {t('mireval')}
          </Text>
          <Text suppressHighlighting onPress={onTitlePress} style={[styles.appTitle, { color: colors.text }]}>
            {t('visitra')}
          </Text>
        </View>
        <View style={[styles.actions, isLow && styles.half]}>{children}</View>
      </ScrollView>
    </View>
  );
};

/**
 * In the column, brand and actions share the spare height 3 to 2: of 100 spare points, 60 and 40.
 * `content` grows to fill the window but may become taller, and then it scrolls. `low` follows it
 * in the style array, so its vertical padding wins while the horizontal padding stays.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  picture: { width: '100%', height: '100%' },
  content: { flexGrow: 1, paddingHorizontal: SPACING.L, paddingTop: SPACING.XXL, paddingBottom: SPACING.XXXL },
  low: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.L,
    paddingTop: SPACING.NONE,
    paddingBottom: SPACING.NONE,
  },
  half: { flex: 1, alignSelf: 'center' },
  brand: { flexGrow: 3, alignItems: 'center', justifyContent: 'center' },
  brandWord: { ...Typography.fontStyleHeader1, fontWeight: 'bold', marginTop: SPACING.M },
  appTitle: { ...Typography.fontStyleHeader2, padding: SPACING.S },
  actions: { flexGrow: 2, alignItems: 'stretch', width: '100%', maxWidth: 420, alignSelf: 'center' },
});
