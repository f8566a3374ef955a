import { useEffect, useState } from 'react';
import { Modal as NativeModal, type ModalProps } from 'react-native';

import { reportMove } from '#/foundation/feedback/moves';
import { useIsCovered } from './Covered';
import { TapGuard } from './TapGuard';

/**
 * React Native shows a modal above all screens, whichever one opened it. This one hides while its screen is covered by
 * the app lock, and reappears afterwards.
 */
export const Modal = ({ visible = true, children, ...props }: ModalProps) => {
  const isShown = !useIsCovered() && visible;
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) {
    setWasShown(true);
  }
  // Some slide away for a while. She may then press the same spot on purpose.
  useEffect(() => (isShown ? () => reportMove(0) : undefined), [isShown]);
  // Mounted when it first opens, because most modals never do. Then it stays mounted, so that it can fade out.
  return (
    wasShown && (
      <NativeModal {...props} visible={isShown}>
        <TapGuard>{children}</TapGuard>
      </NativeModal>
    )
  );
};
