import { useRef, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { pinStore } from '#/device/pinStore';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import type { TranslationKey } from '#/localisation/i18n';
import { Shake } from '#/ui/components/Shake';
import { PinPad, MAX_PAD_WIDTH } from './PinPad';

const { SPACING } = LayoutConstants;
const PIN_LENGTH = 4;
/** For how long a refused PIN stays after her last press, so that none of what she types on begins the next attempt. */
const REFUSED_MS = 500;
/** In a lower window, such as a phone in landscape, the keys are beside the dots. */
const MIN_COLUMN_HEIGHT = 560;
/** The height of everything else in the column: header, texts, dots, the action and the gaps. */
const HEIGHT_WITHOUT_KEYS = 325;
const ACTION_HEIGHT = 50;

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
  /** Called when the right PIN was entered, or a new one is stored. */
  finishProcess: () => void;
  /** An action below the keys. Without it its space stays empty, so that the keys don't move. */
  children?: ReactNode;
}

/** Asks for the PIN, or for a new one twice. */
export const Pin = ({ status, finishProcess, children }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { height } = useWindowDimensions();
  const isLow = height < MIN_COLUMN_HEIGHT;
  const [stepName, setStepName] = useState<keyof typeof STEPS>(status);
  const [enteredCount, setEnteredCount] = useState(0);
  const [failureCount, setFailureCount] = useState(0);
  // A ref, since fast typing adds digits before the next render.
  const entered = useRef('');
  const firstEntry = useRef('');
  const lastPress = useRef(0);

  const fail = async (step: 'attemptFailed' | 'confirmFailed') => {
    setStepName(step);
    setFailureCount(count => count + 1);
    for (let rest = REFUSED_MS; rest > 0; rest = lastPress.current + REFUSED_MS - performance.now()) {
      await new Promise(resolve => setTimeout(resolve, rest));
    }
  };

  const enter = (digits: string) => {
    entered.current = digits;
    setEnteredCount(digits.length);
  };

  const checkPin = async (pin: string) => {
    if ((await pinStore.readPin()) === pin) {
      finishProcess();
      setStepName('enter');
    } else {
      await fail('attemptFailed');
    }
    // Also after the right PIN: the nurse may come back from choosing a new one.
    enter('');
  };

  const choosePin = async (pin: string) => {
    if (stepName !== 'confirm') {
      firstEntry.current = pin;
      setStepName('confirm');
    } else if (firstEntry.current !== pin) {
      await fail('confirmFailed');
    } else {
      await pinStore.storePin(pin);
      setStepName('choose');
      finishProcess();
    }
    enter('');
  };

  const type = (digits: string) => {
    lastPress.current = performance.now();
    // Ignored while a PIN is being checked, or was just refused.
    if (entered.current.length === PIN_LENGTH) {
      return;
    }
    enter(digits);
    if (entered.current.length === PIN_LENGTH) {
      const complete = status === 'enter' ? checkPin : choosePin;
      complete(entered.current).catch(() => {
        console.error('[Pin] The secure store failed');
        showErrorMessage({ showsOnLockScreen: true });
        enter('');
      });
    }
  };

  const { title, subtitle, hasFailed = false }: Step = STEPS[stepName];
  const color = hasFailed ? colors.error : colors.text;
  const entry = (
    <View style={[styles.entry, !isLow && styles.grow]}>
      <View collapsable={false} aria-live="polite" style={styles.texts}>
        <Text role="heading" style={[styles.title, { color }]}>
          {t(title)}
        </Text>
        {/* The space keeps the title in place when there is no subtitle. */}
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
  );
  const pad = (
    <PinPad
      heightPerRow={isLow ? undefined : (height - HEIGHT_WITHOUT_KEYS) / 4}
      onDigit={digit => type(entered.current + digit)}
      onDelete={() => type(entered.current.slice(0, -1))}
    />
  );
  const action = <View style={styles.action}>{children}</View>;

  return isLow ? (
    <ScrollView contentContainerStyle={styles.row}>
      <View style={styles.half}>
        {entry}
        {action}
      </View>
      <View style={styles.half}>{pad}</View>
    </ScrollView>
  ) : (
    <ScrollView contentContainerStyle={styles.column}>
      {entry}
      {pad}
      {action}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  // The keys are at the bottom, within reach of the thumb, and don't move when the texts above them change.
  column: {
    flexGrow: 1,
    alignItems: 'center',
    gap: SPACING.XXL,
    paddingHorizontal: SPACING.L,
    paddingBottom: SPACING.M,
  },
  row: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.L,
    paddingVertical: SPACING.S,
    paddingHorizontal: SPACING.L,
  },
  half: { flex: 1, alignItems: 'center', gap: SPACING.L },
  entry: { alignItems: 'center', justifyContent: 'center', gap: SPACING.L },
  grow: { flexGrow: 1 },
  texts: { alignItems: 'center', justifyContent: 'flex-end', gap: SPACING.XS },
  title: { ...Typography.fontStyleHeader3, fontWeight: 'bold', textAlign: 'center' },
  subtitle: { ...Typography.fontStyleBase, textAlign: 'center' },
  dots: { flexDirection: 'row', gap: SPACING.L },
  dot: { width: 20, height: 20, borderRadius: 10, borderWidth: 2 },
  action: { width: '100%', maxWidth: MAX_PAD_WIDTH, minHeight: ACTION_HEIGHT, justifyContent: 'center' },
});
