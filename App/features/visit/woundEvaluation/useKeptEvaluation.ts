/*
 * Holds the edits and photos of one open care act in component state, and copies them into the
 * visit's draft in the store when the app goes to the background. Mounting starts from a copy
 * found there, and unmounting clears it. Both writes go through `keep`, which replaces the entry
 * of this act and leaves those of other acts as they are.
 */
import { useEffect, useEffectEvent, useState } from 'react';

import { describeFailure } from '#/core/http/transportErrors';
import { useAppStore } from '#/core/store/hooks';
import { keepAttachment } from '#/data/outbox/filesOfChange';
import { keepDraft, type OpenEvaluation } from '#/data/workList/visitSlice';
import { onAppStateChange } from '#/device/appState';
import type { Attachment } from '#/foundation/records/Document';
import type { ObservationEdits } from '#/features/carefile/observations/observationFormEntries';

/**
 * What the nurse changes in the form of one care act, until she confirms or leaves it. It is written down when the camera
 * or another app comes over this one: that is when the phone may end it.
 */
export const useKeptEvaluation = (visitResourceId: string, interventionResourceId: string) => {
  const { dispatch, getState } = useAppStore();
  const findKept = () => getState().visit.drafts[visitResourceId]?.openEvaluations;
  // Read once, on the first render, so that a later `keep` doesn't change what the form started
  // from.
  const [kept] = useState(() => findKept()?.[interventionResourceId]);
  const [edits, setEdits] = useState<ObservationEdits>(kept?.edits ?? {});
  const [photos, setPhotos] = useState<Attachment[] | undefined>(kept?.photos);

  const keep = (evaluation?: OpenEvaluation) => {
    // Without an evaluation the key stays with the value undefined, which reads like a missing
    // entry.
    const openEvaluations = { ...findKept(), [interventionResourceId]: evaluation };
    dispatch(keepDraft({ visitResourceId, draft: { openEvaluations } }));
  };
  const write = useEffectEvent(async (isOpen: () => boolean) => {
    try {
      // If one photo can't be kept, nothing is dispatched: the draft doesn't get edits without
      // their photos.
      const evaluation = { edits, photos: photos && (await Promise.all(photos.map(keepAttachment))) };
      // The form may have closed while the files were awaited. Writing now would bring back the
      // entry that `forget` has cleared.
      if (isOpen()) {
        keep(evaluation);
        await dispatch((_, __, { whenStored }) => whenStored());
      }
    } catch (error) {
      console.error('[UseKeptEvaluation] The open evaluation could not be kept', describeFailure(error));
    }
  });
  const forget = useEffectEvent(() => keep());
  useEffect(() => {
    let isOpen = true;
    const stopWatching = onAppStateChange(state => {
      if (state === 'background') {
        void write(() => isOpen);
      }
    });
    return () => {
      isOpen = false;
      stopWatching();
      forget();
    };
  }, []);
  return { edits, setEdits, photos, setPhotos };
};
