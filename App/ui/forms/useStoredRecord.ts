import { useState } from 'react';

import type { FormPlace } from '#/data/keptForms/keptFormsSlice';
import { createRefusal } from '#/foundation/feedback/createRefusal';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import type { ActionResponse } from '#/foundation/records/ActionResponse';
import { hasExactly } from '#/foundation/util/containsAll';
import { keepChanges } from '#/foundation/util/keepChanges';
import { usePersistedInput, useRestoredInput } from './usePersistedInput';

interface StoredRecord<Value> {
  /** Where what she entered is kept if the form ends without her closing it. */
  place: FormPlace;
  /** Returns the record that the form is opened with, or a new one. */
  open: () => Value;
  /** Returns nothing when the record has been deleted. */
  readAgain: (record: Value) => Promise<Value | undefined>;
  isSameVersion: (one: Value, other: Value) => boolean;
}

/**
 * The values of a form that changes a record online. The server doesn't check the version of every record, so the form
 * reads it again first. If somebody else has changed it, the nurse sees that with her own changes over it, and the next
 * attempt sends both.
 */
export const useStoredRecord = <Value extends object>({
  place,
  open,
  readAgain,
  isSameVersion,
}: StoredRecord<Value>) => {
  const kept = useRestoredInput<{ value: Value; original: Value }>(place);
  const [value, setValue] = useState(() => kept?.value ?? open());
  const [original, setOriginal] = useState(kept?.original ?? value);
  usePersistedInput(place, () => (value === original ? undefined : { value, original }));

  const findUnchanged = async () => {
    const newest = await readAgain(original);
    // A newer version with exactly her values was saved by an attempt whose answer was lost.
    if (newest && !isSameVersion(newest, original) && !hasExactly(newest, value)) {
      setOriginal(newest);
      setValue(keepChanges(value, original, newest));
      throw createRefusal(ErrorMessageKey.CHANGED_MEANWHILE);
    }
    return newest;
  };

  return {
    value,
    original,
    change: (fields: Partial<Value>) => setValue(present => ({ ...present, ...fields })),
    update: async (send: () => Promise<unknown>) => {
      const newest = await findUnchanged();
      if (!newest) {
        throw createRefusal(ErrorMessageKey.DELETED_MEANWHILE);
      }
      if (isSameVersion(newest, original)) {
        await send();
      }
    },
    remove: (send: () => Promise<ActionResponse>): Promise<ActionResponse> => findUnchanged().then(send),
  };
};
