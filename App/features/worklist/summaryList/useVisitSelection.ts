import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo, useState } from 'react';
import type { VisitSummary } from '#/foundation/records/VisitSummary';

const NO_IDS: string[] = [];

/** The visits that the nurse has picked, in her order. It is empty again whenever the multi-select goes off. */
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

  // Also when the list is made on a screen that is already shown. `onMultiSelectChange` must not change by itself.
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
