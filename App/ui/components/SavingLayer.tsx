import { useEffect, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { selectAppLocked } from '#/core/auth/authSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { onBackButton } from '#/device/backButton';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { useStyles } from '#/ui/styles/useStyles';
import { BusyIndicator } from './BusyIndicator';
import { useHasBeenTrueFor } from './useHasBeenTrueFor';
import { useIsAsking } from './useIsAsking';
import { useIsSaving } from './useIsSaving';

const { BORDER_RADIUS, SPACING } = LayoutConstants;
/** Most saves end sooner: the button that was pressed shows enough until then. */
const DELAY_MS = 1000;

/**
 * Covers the app while it saves what the nurse has pressed, so that she can't leave or change what is being saved.
 * Dialogs lie above it, which it waits for, and the lock screens stay free.
 */
export const SavingLayer = ({ children }: { children: ReactNode }) => {
  const { t } = useTranslation();
  const { background: backgroundColor, transparentOverlay } = useColors();
  const { flexContainer, text } = useStyles();
  const isSaving = useIsSaving();
  const isLocked = useAppSelector(selectAppLocked);
  const isAsking = useIsAsking();
  const isShown = isSaving && !isLocked && !isAsking;
  const isLong = useHasBeenTrueFor(isShown, DELAY_MS);
  useEffect(() => {
    if (!isShown) {
      return undefined;
    }
    Keyboard.dismiss();
    return onBackButton(() => undefined);
  }, [isShown]);
  return (
    <>
      {/* Keeps a browser's keys out of it. React Native's types lack this prop. */}
      <View {...{ inert: isShown }} style={flexContainer}>
        {children}
      </View>
      {isShown && (
        // Without `collapsable={false}`, Android makes no view of it until it has a colour.
        <View
          collapsable={false}
          aria-live="polite"
          style={[styles.layer, isLong && { backgroundColor: transparentOverlay }]}
        >
          {isLong && (
            <View style={[styles.box, { backgroundColor }]}>
              <BusyIndicator size="large" />
              <Text style={text.value}>{t('saving')}</Text>
            </View>
          )}
        </View>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  box: { alignItems: 'center', gap: SPACING.S, padding: SPACING.L, borderRadius: BORDER_RADIUS.L },
});
