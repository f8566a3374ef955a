/*
 * Shows a greeting and the full name of the signed-in user on a coloured band at the top of the
 * menu. The band and its text both take their colour from the same avatar colour.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserInfo } from '#/core/user/userSelectors';
import { getTextColor, mapToColor } from '#/foundation/codes/AvatarColor';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';

/** Greets the nurse, in the colour of her avatar. */
export const MenuHeader = () => {
  const { t } = useTranslation();
  // Without user info the names become empty strings, so the header never prints "undefined".
  // `avatarColor` has no default here and reaches both colour functions as undefined.
  const { firstName = '', lastName = '', avatarColor } = useAppSelector(selectUserInfo) ?? {};
  const color = getTextColor(avatarColor);
  return (
    <View style={[styles.header, { backgroundColor: mapToColor(avatarColor) }]}>
      <Text role="heading" style={[styles.greeting, { color }]}>{`${t('settingsScreen.hello')} ${firstName}`}</Text>
      <Text style={[Typography.fontStyleBase, { color }]}>{`${lastName} ${firstName}`}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  header: { padding: LayoutConstants.SPACING.L, gap: LayoutConstants.SPACING.XS },
  greeting: { ...Typography.fontStyleHeader2, fontWeight: 'bold' },
});
