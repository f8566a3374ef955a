import { useState } from 'react';
import { Modal as NativeModal, type ModalProps } from 'react-native';

import { useIsCovered } from './Covered';

/**
 * React Native shows a modal above all screens, whichever one opened it. This one hides while its screen is covered by
 * the app lock, and reappears afterwards.
 */
export const Modal = ({ visible = true, ...props }: ModalProps) => {
  const isShown = !useIsCovered() && visible;
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) {
    setWasShown(true);
  }
  // Mounted when it first opens, because most modals never do. Then it stays mounted, so that it can fade out.
  return wasShown && <NativeModal {...props} visible={isShown} />;
};
