import { useCallback, useEffect, useRef, useState } from 'react';

import type { AccessRight } from '#/core/accessRights/AccessRight';
import { DISPLAY_PRIVACY } from '#/core/accessRights/accessRightLists';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { describeFailure } from '#/core/http/transportErrors';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { selectUserProfile } from '#/core/user/userSelectors';
import { useStoredPatient } from '#/data/patient/useStoredPatient';
import { getFailureMessage } from '#/foundation/feedback/getErrorMessage';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { isCancelled } from '#/foundation/records/ErrorResponse';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { useHasAccess } from '#/features/context/useHasAccess';
import { useConnection } from '#/ui/components/useConnection';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';

/** The loading state of a patient's consent or of a therapeutic link. */
export interface PrivacyState {
  /** Whether the server has answered. Only then does a missing record mean that there is none. */
  isKnown: boolean;
  loading: boolean;
  registering: boolean;
  revoking: boolean;
  /** Why it could not be loaded. */
  error?: string;
}

interface Source<Item> {
  /** Without it nothing is loaded. */
  patientResourceId?: string;
  /** Must be the same function on each render. */
  find: (patientResourceId: string, signal: AbortSignal) => Promise<Item | undefined>;
  errorKey: string;
  /** Rights that are needed in addition to `DISPLAY_PRIVACY`. */
  checkList?: readonly AccessRight[];
  isAvailable?: boolean;
}

interface Change<Item> {
  kind: 'register' | 'revoke';
  send: (patientResourceId: string) => Promise<Outcome<Item>>;
  errorKey: string;
}

interface Outcome<Item> {
  isKnown: boolean;
  item?: Item;
}

type Answer<Item> = Outcome<Item> & { patientResourceId: string; order: number };

/** Loads and changes one of the records that govern the exchange of a patient's data. */
export function usePrivacyRecord<Item>(source: Source<Item>) {
  const { patientResourceId, find, errorKey, checkList = [], isAvailable = true } = source;
  const store = useAppStore();
  const { checkOnline } = useConnection();
  const hasAccess = useHasAccess([...DISPLAY_PRIVACY, ...checkList]);
  const hasCertificate = Boolean(useAppSelector(selectUserProfile)?.personalCertificate);
  const ssin = useStoredPatient(patientResourceId)?.ssin;
  const canRead = isAvailable && hasCertificate && isNotBlank(ssin) && hasAccess;

  const [changed, setChanged] = useState<Answer<Item>>();
  const [failed, setFailed] = useState<{ patientResourceId: string; error: string }>();
  const [running, setRunning] = useState<Change<Item>['kind']>();
  /** Numbers the started requests and the finished changes: the one with the highest number is up to date. */
  const order = useRef(0);

  const load = useCallback(
    async (signal: AbortSignal): Promise<Answer<Item> | undefined> => {
      if (!patientResourceId) {
        return undefined;
      }
      order.current += 1;
      const requestOrder = order.current;
      try {
        const item = await find(patientResourceId, signal);
        setFailed(undefined);
        return { isKnown: true, item, patientResourceId, order: requestOrder };
      } catch (failure) {
        if (!signal.aborted && !isCancelled(failure)) {
          setFailed({ patientResourceId, error: getFailureMessage(failure, errorKey) });
        }
        throw failure;
      }
    },
    // Loads again when the national number changes.
    // oxlint-disable-next-line react/exhaustive-deps
    [patientResourceId, ssin, find, errorKey],
  );
  const loaded = useFocusedLoad(patientResourceId && canRead ? load : undefined);
  // A ref, because a change may end long after the render in which it started.
  const reload = useRef(loaded.reload);
  useEffect(() => {
    reload.current = loaded.reload;
  });

  /** Returns whether the change succeeded. Shows the error message itself. */
  const change = async ({ kind, send, errorKey: changeErrorKey }: Change<Item>): Promise<boolean> => {
    if (!patientResourceId) {
      return false;
    }
    if (!checkOnline()) {
      return false;
    }
    setRunning(kind);
    let isDone = false;
    try {
      const outcome = await send(patientResourceId);
      order.current += 1;
      setChanged({ ...outcome, patientResourceId, order: order.current });
      setFailed(undefined);
      isDone = true;
    } catch (failure) {
      console.error(`[usePrivacyRecord] Could not ${kind}: ${changeErrorKey}`, describeFailure(failure));
      showErrorResponseMessage(changeErrorKey, failure);
    }
    setRunning(undefined);
    if (selectCanPerformOnline(store.getState())) {
      reload.current();
    }
    return isDone;
  };

  const isChangeLatest =
    changed?.patientResourceId === patientResourceId && (changed?.order ?? 0) > (loaded.data?.order ?? 0);
  const latest = isChangeLatest ? changed : loaded.data;
  const state: PrivacyState = {
    isKnown: latest?.isKnown ?? false,
    loading: loaded.isLoading,
    registering: running === 'register',
    revoking: running === 'revoke',
    error: failed?.patientResourceId === patientResourceId ? failed?.error : undefined,
  };
  return { item: latest?.item, state, change };
}
