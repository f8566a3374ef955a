import { useRef } from 'react';

import { useLeave } from '#/ui/components/useLeave';

/** Hands a confirmation to the screen below and leaves, however often the nurse presses. */
export function useConfirmOnce<Confirmation>(onConfirm: (confirmation: Confirmation) => void) {
  const leave = useLeave();
  const isConfirmed = useRef(false);
  return (confirmation: Confirmation) => {
    if (!isConfirmed.current) {
      isConfirmed.current = true;
      onConfirm(confirmation);
      leave();
    }
  };
}
