import { useEffect, useId, useRef, useState, useSyncExternalStore, type ComponentRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { answerDialog, getOpenDialog, subscribeToDialogs } from '#/device/dialogStore';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { growWithText } from '#/ui/styles/growWithText';
import { Modal } from './Modal';
import { Pressable } from './Pressable';

const { BORDER_RADIUS, SPACING, TOUCH_SIZE } = LayoutConstants;
const WIDEST_DIALOG = growWithText(360);

/** Renders the open dialog. Only its buttons close it, not Escape or a click beside it. */
export const DialogHost = () => {
  const dialog = useSyncExternalStore(subscribeToDialogs, getOpenDialog);
  const colors = useColors();
  const id = useId();
  const firstSafeButton = useRef<ComponentRef<typeof View>>(null);
  const [shownId, setShownId] = useState<number>();
  // A second Enter must not discard anything. Not sooner: a modal below would take the focus back.
  useEffect(() => firstSafeButton.current?.focus(), [shownId]);

  if (!dialog) {
    return null;
  }
  const { title, message, buttons } = dialog;
  const safe = buttons.find(({ style }) => style !== 'destructive');

  return (
    // The key remounts the modal for each dialog, because the focus moves to a button only when a modal opens.
    <Modal key={dialog.id} transparent visible aria-label={title || message} onShow={() => setShownId(dialog.id)}>
      <View style={[styles.overlay, { backgroundColor: colors.transparentOverlay }]}>
        <View
          role="alertdialog"
          aria-labelledby={`${id}-${title ? 'title' : 'message'}`}
          aria-describedby={message ? `${id}-message` : undefined}
          style={[styles.dialog, { backgroundColor: colors.background }]}
        >
          <ScrollView style={styles.texts}>
            {title ? (
              <Text nativeID={`${id}-title`} style={[styles.title, { color: colors.text }]}>
                {title}
              </Text>
            ) : null}
            {message ? (
              <Text nativeID={`${id}-message`} style={[styles.message, { color: colors.text }]}>
                {message}
              </Text>
            ) : null}
          </ScrollView>
          <View style={styles.buttons}>
            {buttons.map(button => (
              <Pressable
                key={button.text}
                ref={button === safe ? firstSafeButton : undefined}
                role="button"
                onPress={() => answerDialog(dialog.id, button)}
                style={[
                  styles.button,
                  { backgroundColor: button.style === 'destructive' ? colors.error : colors.secondaryBackground },
                ]}
              >
                <Text
                  style={[
                    styles.buttonText,
                    { color: button.style === 'destructive' ? colors.primaryButtonText : colors.text },
                  ]}
                >
                  {button.text}
                </Text>
              </Pressable>
            ))}
          </View>
        </View>
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  overlay: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: SPACING.L },
  dialog: { width: '100%', maxWidth: WIDEST_DIALOG, maxHeight: '100%', borderRadius: BORDER_RADIUS.L },
  texts: { flexGrow: 0, flexShrink: 1, paddingHorizontal: SPACING.L, paddingTop: SPACING.L },
  title: { ...Typography.fontStyleHeader3, fontWeight: 'bold', marginBottom: SPACING.S },
  message: { ...Typography.fontStyleBase },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', padding: SPACING.L, gap: SPACING.S },
  button: {
    flexGrow: 1,
    minHeight: TOUCH_SIZE,
    minWidth: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: SPACING.M,
    borderRadius: BORDER_RADIUS.XL,
  },
  buttonText: { ...Typography.fontStyleBase, fontWeight: 'bold', textAlign: 'center' },
});
