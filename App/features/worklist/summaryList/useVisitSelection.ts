import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo, useState } from 'react';
import type { VisitSummary } from '#/foundation/records/VisitSummary';

const NO_IDS: string[] = [];

/** The visits that the nurse has selected, in her order. Emptied whenever the multi-select ends. */
export function useVisitSelection(
  summaries: VisitSummary[],
  multiSelectEnabled: boolean,
  onMultiSelectChange?: (isOn: boolean) => void,
) {
  const [ids, setIds] = useState(NO_IDS);
  const [wasEnabled, setWasEnabled] = useState(multiSelectEnabled);
  if (wasEnabled !== multiSelectEnabled) {
    setWasEnabled(multiSelectEnabled);
    if (!multiSelectEnabled) {
      setIds(NO_IDS);
    }
  }

  // Clears the selection whenever the screen gets the focus. `onMultiSelectChange` must be stable, or each new one
  // would clear it too.
  useFocusEffect(
    useCallback(() => {
      setIds(NO_IDS);
      onMultiSelectChange?.(false);
    }, [onMultiSelectChange]),
  );

  const selected = useMemo(
    () => ids.flatMap(id => summaries.find(({ resourceId }) => resourceId === id) ?? []),
    [ids, summaries],
  );
  return { selected, setIds };
}
