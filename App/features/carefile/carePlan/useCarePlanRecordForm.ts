import { useState } from 'react';

import { useSaving } from '#/features/carefile/useSaving';
import { useDeleting } from './useDeleting';

/** What the forms of problems, goals and results have in common; `stored` is the record to change, if it isn't a new one. */
export const useCarePlanRecordForm = <Value extends object>(stored: Value | undefined, create: () => Value) => {
  const [initial] = useState(() => stored ?? create());
  const [value, setValue] = useState(initial);
  const { isSaving, save, leave } = useSaving();
  const { isDeleting, askToDelete } = useDeleting();
  return {
    value,
    change: (fields: Partial<Value>) => setValue(present => ({ ...present, ...fields })),
    hasChanges: !stored || value !== initial,
    isBusy: isSaving || isDeleting,
    save,
    leave,
    askToDelete,
  };
};
