/*
 * Opens one of two bottom sheets, each from its own button: one that is `closeable` and has a left
 * button, and one without these, which offers a button in its content to close it.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { BottomSheet } from '#/ui/components/BottomSheet';
import { Button } from '#/ui/components/Button';
import { useStyles } from '#/ui/styles/useStyles';

export const BottomSheetSamples = () => {
  // One value serves both sheets, so they can't be open together; `undefined` means that neither
  // is.
  const [open, setOpen] = useState<'closeable' | 'mandatory'>();
  const { text } = useStyles();
  // Shared by both sheets and by "Bijwerken", which only closes the sheet here.
  const close = () => setOpen(undefined);
  return (
    <>
      <Button title="Open sheet" onPress={() => setOpen('closeable')} />
      <Button title="Open mandatory sheet" onPress={() => setOpen('mandatory')} />
      <BottomSheet
        closeable
        isVisible={open === 'closeable'}
        headerTitle="Foto kiezen"
        leftButtonText="Annuleren"
        onClose={close}
      >
        <Text style={[text.value, { padding: 15 }]}>Inhoud van het blad</Text>
      </BottomSheet>
      <BottomSheet isVisible={open === 'mandatory'} headerTitle="Nieuwe versie" onClose={close}>
        <Text style={[text.value, { padding: 15 }]}>Werk de app bij om verder te gaan.</Text>
        <Button title="Bijwerken" onPress={close} />
      </BottomSheet>
    </>
  );
};
