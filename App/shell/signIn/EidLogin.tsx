/*
 * Shows the form in which the nurse enters the PIN of her card. Only the typed PIN is kept here;
 * the progress, the attempts and the permission to go on come in as props. The button and the
 * keyboard's "done" key both go through `authorize`, which hands the PIN to the parent, and the
 * outcome returns as new props.
 */
import { useState, type ComponentRef, type Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type TextInput } from 'react-native';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Button } from '#/ui/components/Button';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { StatusLine } from '#/ui/components/StatusLine';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { TextInputField } from '#/ui/forms/TextInputField';
import { useStyles } from '#/ui/styles/useStyles';

/**
 * Must equal the number the container starts with; otherwise an error would show before the first
 * attempt.
 */
const ALL_ATTEMPTS = 3;
const { SPACING } = LayoutConstants;

interface Props {
  /** How far the sign-in is, and what it waits for. */
  status: string;
  isStatusGood: boolean;
  /** Whether the card has accepted the PIN. */
  verified: boolean;
  /**
   * Shows the button as loading instead of disabled.
   */
  isVerifying: boolean;
  /**
   * 3 means that no refusal is known, and 0 that the card is blocked.
   */
  attemptsLeft: number;
  pinInputRef: Ref<ComponentRef<typeof TextInput>>;
  /**
   * Applies to the "done" key as well as the button.
   */
  buttonDisabled: boolean;
  onPressAuthorize: (pin: string) => void;
  /** Absent while signing in: there is no way back then. */
  onBack?: () => void;
}

export const EidLogin = ({
  status,
  isStatusGood,
  verified,
  isVerifying,
  attemptsLeft,
  pinInputRef,
  buttonDisabled,
  onPressAuthorize,
  onBack,
}: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { container, text } = useStyles();
  const [pin, setPin] = useState('');

  // The PIN isn't kept in memory once the card has accepted it.
  if (verified && pin !== '') {
    // Setting state during a render is allowed here because the condition is false in the next
    // one. Without the test for an empty PIN, the component would render forever.
    setPin('');
  }

  const getPinError = () => {
    // `attemptsLeft` doesn't go back up after a correct PIN: with 2 left and the PIN accepted, the
    // old error would otherwise remain.
    if (verified || attemptsLeft === ALL_ATTEMPTS) {
      return undefined;
    }
    // `attempts` fills in the number, while `count` lets i18next choose singular or plural, as for
    // 1 and 2.
    return attemptsLeft === 0
      ? t('eidLogin.pinBlocked')
      : t('eidLogin.wrongPinEntered', { attempts: attemptsLeft, count: attemptsLeft });
  };

  const authorize = () => {
    // The "done" key works whatever the state of the button, and the button isn't passed as
    // disabled while verifying, so the test is repeated here.
    if (!buttonDisabled) {
      onPressAuthorize(pin);
    }
  };

  return (
    <View style={container.container}>
      <LogoHeader showEidConnection canGoBack={onBack !== undefined} onBack={onBack} />
      <FieldScrollView>
        <Text role="heading" style={[styles.instructions, { color: colors.text }]}>
          {t('eidLogin.instructions')}
        </Text>
        <View collapsable={false} aria-live="polite">
          <StatusLine status={status} color={isStatusGood ? colors.success : colors.error} />
        </View>
        <InputWithLabel label={t('eidLogin.enterPin')} style={styles.field}>
          <TextInputField
            ref={pinInputRef}
            aria-label={t('eidLogin.enterPin')}
            autoFocus
            secureText
            // A new attempt replaces the hidden PIN: digits added to it would be refused, and three refusals block the
            // card.
            selectTextOnFocus
            keyboardType="number-pad"
            returnKeyType="done"
            editable={!verified}
            value={pin}
            onChangeText={setPin}
            onSubmitEditing={authorize}
            error={getPinError()}
          />
        </InputWithLabel>
        <Button
          title={t('eidLogin.authorize')}
          styleType="fullWidth"
          disabled={buttonDisabled && !isVerifying}
          loading={isVerifying}
          onPress={authorize}
        />
        {verified && (
          <Text role="status" style={[text.value, styles.outcome, { color: colors.success }]}>
            {t('eidLogin.pinVerified')}
          </Text>
        )}
      </FieldScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  instructions: { ...Typography.fontStyleHeader3, fontWeight: 'bold', marginVertical: SPACING.M },
  field: { marginTop: SPACING.L },
  outcome: { textAlign: 'center', marginBottom: SPACING.S },
});
