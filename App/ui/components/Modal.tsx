import { Modal as NativeModal, type ModalProps } from 'react-native';

import { useIsCovered } from './Covered';

/**
 * A modal lies over all screens, whichever one opened it. This one goes when its screen is covered by the app lock, and
 * is back when that is lifted.
 */
export const Modal = ({ visible = true, ...props }: ModalProps) => {
  const isCovered = useIsCovered();
  return <NativeModal {...props} visible={visible && !isCovered} />;
};
