import { useTranslation } from 'react-i18next';
import { Linking, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectUseTouch } from '#/core/user/userSelectors';
import { setUseTouch } from '#/core/user/userSlice';
import { Biometry } from '#/device/biometrics.types';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { ToggleField } from '#/ui/forms/ToggleField';
import { BiometricsFormatter } from './BiometricsFormatter';

const DISCLAIMERS = {
  [Biometry.TOUCH_ID]: 'permissionsScreen.touchIdDisclaimer',
  [Biometry.FACE_ID]: 'permissionsScreen.faceIdDisclaimer',
  [Biometry.BIOMETRICS]: 'permissionsScreen.fingerprintDisclaimer',
} as const;

export const BiometricPermissionContainer = ({ route }: ScreenProps<'BiometricPermission'>) => {
  const { biometry, hasPermission } = route.params;
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const colors = useColors();
  const isOn = useAppSelector(selectUseTouch) === true;
  const displayName = BiometricsFormatter.formatDisplayName(biometry);
  const isFace = biometry === Biometry.FACE_ID;

  return (
    <View style={[styles.page, { backgroundColor: colors.background }]}>
      <LogoHeader canGoBack />
      <TitleWithActions headerText={`${t('settingsScreen.use')} ${displayName}`} />
      <ToggleField
        // With a capital: `displayName` is written for the middle of a sentence.
        label={biometry === Biometry.BIOMETRICS ? t('iconName.fingerprint') : displayName}
        toggled={isFace ? hasPermission : isOn}
        onToggle={() => (isFace ? void Linking.openSettings() : dispatch(setUseTouch(!isOn)))}
      />
      <Text style={[styles.disclaimer, { color: colors.secondaryText }]}>{t(DISCLAIMERS[biometry])}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  disclaimer: { ...Typography.fontStyleBase, padding: LayoutConstants.SPACING.M },
});
