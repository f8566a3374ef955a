import { useState } from 'react';
import { Modal as NativeModal, type ModalProps } from 'react-native';

import { useIsCovered } from './Covered';

/**
 * A modal lies over all screens, whichever one opened it. This one goes when its screen is covered by the app lock, and
 * is back when that is lifted.
 */
export const Modal = ({ visible = true, ...props }: ModalProps) => {
  const isShown = !useIsCovered() && visible;
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) {
    setWasShown(true);
  }
  // A screen has many that never open. One that did stays, to fade away.
  return wasShown && <NativeModal {...props} visible={isShown} />;
};
