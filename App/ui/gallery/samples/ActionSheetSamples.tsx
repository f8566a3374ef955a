/*
 * Opens an action sheet from a button and reports the chosen option in a message. The sheet
 * doesn't hold its own visibility: the button sets it and `onClose` clears it.
 */
import { useState } from 'react';

import { showInfoMessage } from '#/foundation/feedback/messages';
import { IconType } from '#/foundation/theme/IconType';
import { ActionSheet } from '#/ui/components/ActionSheet';
import { Button } from '#/ui/components/Button';

/**
 * Returns a label with its handler, to which the caller can add an icon by spreading. The last
 * option is used as it is, to show one without an icon.
 */
const choose = (label: string) => ({ label, onPress: () => showInfoMessage('Chosen', label) });

export const ActionSheetSamples = () => {
  const [isVisible, setIsVisible] = useState(false);
  return (
    <>
      <Button title="Open action sheet" onPress={() => setIsVisible(true)} />
      <ActionSheet
        isVisible={isVisible}
        title="Welke gegevens wilt u toevoegen?"
        onClose={() => setIsVisible(false)}
        options={[
          { ...choose('Observatie'), icon: IconType.EDIT_NOTE },
          { ...choose('Parameters'), icon: IconType.STATISTICS },
          { ...choose('Document'), icon: IconType.FILE },
          choose('Zonder icoon'),
        ]}
      />
    </>
  );
};
