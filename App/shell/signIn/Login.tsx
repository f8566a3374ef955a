/*
 * Draws the sign-in page: one button for the ordinary sign-in, one for the eID, and sometimes a
 * dropdown to choose the environment. Presses and choices go out through the props, so signing in
 * itself happens elsewhere. The dropdown appears when the configuration asks for it, or after
 * enough quick taps on the title, which `countTap` counts and `areEnoughTaps` judges.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Config } from '#/core/config/Config';
import { ENVIRONMENTS } from '#/core/config/environments';
import { getEnvironmentType, type EnvironmentType } from '#/foundation/codes/EnvironmentType';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { Button } from '#/ui/components/Button';
import { Dropdown } from '#/ui/forms/Dropdown';
import { BrandPage } from './BrandPage';
import { areEnoughTaps, countTap, type Taps } from './countTap';

/**
 * The codes serve as labels too, so the dropdown shows them untranslated.
 */
const ENVIRONMENT_ITEMS = ENVIRONMENTS.map(({ type }) => ({ label: type, value: type }));

interface Props {
  environment: EnvironmentType;
  isSigningIn: boolean;
  onLoginPressed: () => void;
  onEidLoginPressed: () => void;
  onEnvironmentChanged: (environment: EnvironmentType) => void;
}

export const Login = ({ environment, isSigningIn, onLoginPressed, onEidLoginPressed, onEnvironmentChanged }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  // Kept in a ref because a tap alone changes nothing on the page; a new drawing is needed only
  // when the limit is reached.
  const taps = useRef<Taps>({ count: 0 });
  // Lives as long as the mounted page. Once that is gone, the taps have to be made again unless
  // the configuration shows the dropdown.
  const [isSwitchOn, setIsSwitchOn] = useState(false);

  // For support: the way to another environment on a nurse's own phone.
  const handleTitlePress = () => {
    taps.current = countTap(taps.current, Date.now());
    // The count goes on after the tenth tap, so an eleventh within the same half minute shows the
    // alert again, while the switch simply stays on.
    if (areEnoughTaps(taps.current)) {
      setIsSwitchOn(true);
      showAlertWithButtons(t('homeScreen.environmentSwitchEnabled'), undefined, []);
    }
  };

  return (
    <BrandPage onTitlePress={handleTitlePress}>
      <Button title={t('homeScreen.login')} styleType="fullWidth" loading={isSigningIn} onPress={onLoginPressed} />
      <Button
        title={t('homeScreen.eidLogin')}
        actionType="secondary"
        styleType="fullWidth"
        disabled={isSigningIn}
        onPress={onEidLoginPressed}
      />
      {(Config.SWITCH_ENVIRONMENT || isSwitchOn) && (
        <View style={[styles.environment, { backgroundColor: colors.background, borderColor: colors.border }]}>
          <Dropdown
            inline
            items={ENVIRONMENT_ITEMS}
            value={environment}
            onPress={chosen => onEnvironmentChanged(getEnvironmentType(chosen ?? ''))}
          />
        </View>
      )}
    </BrandPage>
  );
};

const styles = StyleSheet.create({
  environment: {
    alignSelf: 'center',
    minWidth: 120,
    paddingHorizontal: LayoutConstants.SPACING.M,
    borderWidth: 1,
    borderRadius: LayoutConstants.BORDER_RADIUS.M,
  },
});
