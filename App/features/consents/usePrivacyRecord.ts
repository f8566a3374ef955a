import { useCallback, useContext, useEffect, useRef, useState } from 'react';

import type { AccessRight } from '#/core/accessRights/AccessRight';
import { DISPLAY_PRIVACY } from '#/core/accessRights/accessRightLists';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { describeFailure } from '#/core/http/transportErrors';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { selectUserProfile } from '#/core/user/userSelectors';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { getErrorMessageFromOptions } from '#/foundation/feedback/getErrorMessage';
import { showErrorResponseMessage, showOfflineWarning } from '#/foundation/feedback/messages';
import { isCancelled, isErrorResponse } from '#/foundation/records/ErrorResponse';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { PatientContext } from '#/features/context/PatientContext';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';

/** What is known of a patient's consent or of one of her links. */
export interface PrivacyState {
  /** The server has answered; only then does no record mean that there is none. */
  isKnown: boolean;
  loading: boolean;
  registering: boolean;
  revoking: boolean;
  /** Why it could not be loaded. */
  error?: string;
}

interface Source<Item> {
  /** Without it nothing is read. */
  patientResourceId?: string;
  /** The same function each time. */
  find: (patientResourceId: string, signal: AbortSignal) => Promise<Item | undefined>;
  errorKey: string;
  /** Needed besides the right to see the consent. */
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

/** Reads one of the records that govern the exchange of a patient's data, and changes it. */
export function usePrivacyRecord<Item>(source: Source<Item>) {
  const { patientResourceId, find, errorKey, checkList = [], isAvailable = true } = source;
  const store = useAppStore();
  const { accessRights } = useContext(PatientContext);
  const hasCertificate = Boolean(useAppSelector(selectUserProfile)?.personalCertificate);
  const ssin = useAppSelector(state => selectPatientById(state, patientResourceId))?.ssin;
  const canRead =
    isAvailable &&
    hasCertificate &&
    isNotBlank(ssin) &&
    AccessRightUtil.hasAccess(accessRights, [...DISPLAY_PRIVACY, ...checkList]);

  const [changed, setChanged] = useState<Answer<Item>>();
  const [failed, setFailed] = useState<{ patientResourceId: string; error: string }>();
  const [running, setRunning] = useState<Change<Item>['kind']>();
  /** Counts the reads that began and the changes that ended: the latest of them is right. */
  const order = useRef(0);

  const load = useCallback(
    async (signal: AbortSignal): Promise<Answer<Item> | undefined> => {
      if (!patientResourceId) {
        return undefined;
      }
      order.current += 1;
      const begun = order.current;
      try {
        const item = await find(patientResourceId, signal);
        setFailed(undefined);
        return { isKnown: true, item, patientResourceId, order: begun };
      } catch (failure) {
        if (!signal.aborted && !isCancelled(failure)) {
          const message = isErrorResponse(failure) ? failure.message : undefined;
          setFailed({ patientResourceId, error: getErrorMessageFromOptions({ errorKey, message }) });
        }
        throw failure;
      }
    },
    // Another national number asks about somebody else.
    // oxlint-disable-next-line react/exhaustive-deps
    [patientResourceId, ssin, find, errorKey],
  );
  const loaded = useFocusedLoad(patientResourceId && canRead ? load : undefined);
  // A change may end long after the drawing in which it was asked for.
  const reload = useRef(loaded.reload);
  useEffect(() => {
    reload.current = loaded.reload;
  });

  /** Tells, when the change has ended, whether it succeeded; the nurse has read of a failure by then. */
  const change = async ({ kind, send, errorKey: changeErrorKey }: Change<Item>): Promise<boolean> => {
    if (!patientResourceId) {
      return false;
    }
    if (!selectCanPerformOnline(store.getState())) {
      showOfflineWarning();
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
