import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useAppDispatch } from '#/core/store/hooks';
import { findPatientSuggestions } from '#/data/patient/patientSearchAsyncThunks';
import type { Patient, PatientCreateRequest } from '#/foundation/records/Patient';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { isBlank } from '#/foundation/util/TextUtil';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';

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
  const latest = useRef(0);

  const search = async (values: PatientCreateRequest) => {
    const { firstName, lastName, birthDate, gender, ssin } = values;
    const info = { firstName, lastName, birthDate, gender, ssin: isBlank(ssin) ? undefined : ssin };
    if (!PatientUtil.validPatientSearchInfo(info)) {
      return;
    }
    latest.current += 1;
    const own = latest.current;
    const result = await dispatch(findPatientSuggestions(info));
    // The answer to an older search would offer, or miss, the wrong people.
    if (own === latest.current && findPatientSuggestions.fulfilled.match(result)) {
      const { payload: patients, meta } = result;
      const isDuplicate = PatientUtil.isDuplicate(values, patients);
      setSuggestions({ patients, isDuplicate, unconfirmed: meta.isDeviceOnly ? values : undefined });
    }
  };

  // Typed in without a connection: the server is asked before she can be saved.
  const canPerformOnline = useCanPerformOnline();
  const { patients, isDuplicate, unconfirmed } = suggestions;
  const confirm = useEffectEvent(() => unconfirmed && void search(unconfirmed));
  useEffect(() => {
    if (canPerformOnline) {
      confirm();
    }
  }, [canPerformOnline]);

  return { patients, isDuplicate, isDeviceOnly: unconfirmed !== undefined, search };
};
