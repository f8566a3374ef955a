import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useAppDispatch } from '#/core/store/hooks';
import { findPatientSuggestions } from '#/data/patient/patientSearchAsyncThunks';
import type { Patient, PatientCreateRequest } from '#/foundation/records/Patient';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { isBlank } from '#/foundation/util/TextUtil';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';

interface Answer {
  patients: readonly Patient[];
  /** The server wasn't reached, so that others may know her. */
  isDeviceOnly: boolean;
}

interface Suggestions {
  patients: readonly Patient[];
  /** One of them is the patient that was searched for. */
  isDuplicate: boolean;
  /** What was searched for on this device only. */
  unconfirmed?: PatientCreateRequest;
}

/** The patients who may be the one that is being added, as the latest search found them. */
export const usePatientSuggestions = () => {
  const dispatch = useAppDispatch();
  const [suggestions, setSuggestions] = useState<Suggestions>({ patients: [], isDuplicate: false });
  const latest = useRef<Promise<Answer>>(Promise.resolve({ patients: [], isDeviceOnly: false }));

  const search = (values: PatientCreateRequest) => {
    const { firstName, lastName, birthDate, gender, ssin } = values;
    const info = { firstName, lastName, birthDate, gender, ssin: isBlank(ssin) ? undefined : ssin };
    if (!PatientUtil.validPatientSearchInfo(info)) {
      return;
    }
    const own: Promise<Answer> = dispatch(findPatientSuggestions(info)).then(result => {
      if (!findPatientSuggestions.fulfilled.match(result)) {
        return { patients: [], isDeviceOnly: true };
      }
      const { payload: patients, meta } = result;
      // The answer to an older search would offer, or miss, the wrong people.
      if (own === latest.current) {
        const isDuplicate = PatientUtil.isDuplicate(values, patients);
        setSuggestions({ patients, isDuplicate, unconfirmed: meta.isDeviceOnly ? values : undefined });
      }
      return { patients, isDeviceOnly: meta.isDeviceOnly };
    });
    latest.current = own;
  };

  // Typed in without a connection: the server is asked before she can be saved.
  const canPerformOnline = useCanPerformOnline();
  const { patients, isDuplicate, unconfirmed } = suggestions;
  const confirm = useEffectEvent(() => unconfirmed && search(unconfirmed));
  useEffect(() => {
    if (canPerformOnline) {
      confirm();
    }
  }, [canPerformOnline]);

  return {
    patients,
    isDuplicate,
    isDeviceOnly: unconfirmed !== undefined,
    search,
    /** Waits for the search that is under way. One that didn't reach the server is made once more. */
    isKnown: async (values: PatientCreateRequest) => {
      if ((await latest.current).isDeviceOnly) {
        search(values);
      }
      return PatientUtil.isDuplicate(values, (await latest.current).patients);
    },
  };
};
