import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { pinStore } from '#/device/pinStore';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import type { TranslationKey } from '#/localisation/i18n';
import { Shake } from '#/ui/components/Shake';
import { PinPad } from './PinPad';

const { SPACING } = LayoutConstants;
const PIN_LENGTH = 4;

interface Step {
  title: TranslationKey;
  subtitle?: TranslationKey;
  hasFailed?: boolean;
}

const STEPS = {
  enter: { title: 'pincode.titleEnter' },
  attemptFailed: { title: 'pincode.titleAttemptFailed', subtitle: 'pincode.subtitleError', hasFailed: true },
  choose: { title: 'pincode.titleChoose', subtitle: 'pincode.subtitleChoose' },
  confirm: { title: 'pincode.titleConfirm' },
  confirmFailed: { title: 'pincode.titleConfirmFailed', subtitle: 'pincode.titleChoose', hasFailed: true },
} satisfies Record<string, Step>;

interface Props {
  status: 'choose' | 'enter';
  /** The right PIN was entered, or a new one is stored. */
  finishProcess: () => void;
}

/** Asks for the PIN, or for a new one twice. */
export const Pin = ({ status, finishProcess }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const [stepName, setStepName] = useState<keyof typeof STEPS>(status);
  const [enteredCount, setEnteredCount] = useState(0);
  const [failureCount, setFailureCount] = useState(0);
  // Quick fingers are ahead of the drawing, so the digits are counted here.
  const entered = useRef('');
  const firstEntry = useRef('');

  const fail = (step: 'attemptFailed' | 'confirmFailed') => {
    setStepName(step);
    setFailureCount(count => count + 1);
  };

  const enter = (digits: string) => {
    entered.current = digits;
    setEnteredCount(digits.length);
  };

  const checkPin = async (pin: string) => {
    if ((await pinStore.readPin()) === pin) {
      finishProcess();
    } else {
      fail('attemptFailed');
      enter('');
    }
  };

  const choosePin = async (pin: string) => {
    if (stepName !== 'confirm') {
      firstEntry.current = pin;
      setStepName('confirm');
    } else if (firstEntry.current !== pin) {
      fail('confirmFailed');
    } else {
      await pinStore.storePin(pin);
      setStepName('choose');
      finishProcess();
    }
    enter('');
  };

  const handleDigit = (digit: string) => {
    // The entry is being checked.
    if (entered.current.length === PIN_LENGTH) {
      return;
    }
    enter(entered.current + digit);
    if (entered.current.length === PIN_LENGTH) {
      const complete = status === 'enter' ? checkPin : choosePin;
      complete(entered.current).catch(() => {
        console.error('[Pin] The secure store failed');
        showErrorMessage();
        enter('');
      });
    }
  };

  const { title, subtitle, hasFailed = false }: Step = STEPS[stepName];
  const color = hasFailed ? colors.error : colors.text;
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <View style={styles.entry}>
        <View aria-live="polite" style={styles.texts}>
          <Text role="heading" style={[styles.title, { color }]}>
            {t(title)}
          </Text>
          {/* The blank keeps the title in its place when the subtitle goes. */}
          <Text style={[styles.subtitle, { color }]}>{subtitle ? t(subtitle) : ' '}</Text>
        </View>
        <Shake
          failureCount={failureCount}
          role="progressbar"
          aria-label={t(title)}
          aria-valuemin={0}
          aria-valuemax={PIN_LENGTH}
          aria-valuenow={enteredCount}
          style={styles.dots}
        >
          {Array.from({ length: PIN_LENGTH }, (_, index) => (
            <View
              key={index}
              style={[
                styles.dot,
                { borderColor: hasFailed ? colors.error : colors.primary },
                index < enteredCount && { backgroundColor: colors.primary, borderColor: colors.primary },
              ]}
            />
          ))}
        </Shake>
      </View>
      <PinPad onDigit={handleDigit} onDelete={() => enter(entered.current.slice(0, -1))} />
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  // The keys stand at the lower edge, where the thumb is, and stay there whatever is said above them.
  content: { flexGrow: 1, alignItems: 'center', paddingHorizontal: SPACING.L, paddingVertical: SPACING.M },
  entry: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: SPACING.L, paddingBottom: SPACING.M },
  texts: { minHeight: 80, alignItems: 'center', justifyContent: 'flex-end', gap: SPACING.XS },
  title: { ...Typography.fontStyleHeader3, fontWeight: 'bold', textAlign: 'center' },
  subtitle: { ...Typography.fontStyleBase, textAlign: 'center' },
  dots: { flexDirection: 'row', gap: SPACING.L },
  dot: { width: 20, height: 20, borderRadius: 10, borderWidth: 2 },
});
