import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useAppDispatch } from '#/core/store/hooks';
import { findPatientSuggestions } from '#/data/patient/patientSearchAsyncThunks';
import type { Patient, PatientCreateRequest } from '#/foundation/records/Patient';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { isBlank, withoutNeedlessBlanks } from '#/foundation/util/TextUtil';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';

interface Answer {
  patients: readonly Patient[];
  /** Whether only this phone was searched: the server may know more patients. */
  isDeviceOnly: boolean;
}

interface Suggestions {
  patients: readonly Patient[];
  /** Whether one of them is the patient that is being added. */
  isDuplicate: boolean;
  /** The values of the last search, if it didn't reach the server. */
  unconfirmed?: PatientCreateRequest;
}

/** Existing patients who may be the one that is being added, from the latest search. */
export const usePatientSuggestions = () => {
  const dispatch = useAppDispatch();
  const [suggestions, setSuggestions] = useState<Suggestions>({ patients: [], isDuplicate: false });
  const latest = useRef<Promise<Answer>>(Promise.resolve({ patients: [], isDeviceOnly: false }));

  const search = (values: PatientCreateRequest) => {
    const { firstName, lastName, birthDate, gender, ssin } = values;
    const info = {
      firstName: withoutNeedlessBlanks(firstName),
      lastName: withoutNeedlessBlanks(lastName),
      birthDate,
      gender,
      ssin: isBlank(ssin) ? undefined : ssin,
    };
    if (!PatientUtil.validPatientSearchInfo(info)) {
      return;
    }
    const request: Promise<Answer> = dispatch(findPatientSuggestions(info)).then(result => {
      if (!findPatientSuggestions.fulfilled.match(result)) {
        // Cancelled, as the nurse has left: `isKnown` must not repeat it.
        return { patients: [], isDeviceOnly: false };
      }
      const { payload: patients, meta } = result;
      // Ignores the answer to an older search.
      if (request === latest.current) {
        const isDuplicate = PatientUtil.isDuplicate(values, patients);
        setSuggestions({ patients, isDuplicate, unconfirmed: meta.isDeviceOnly ? values : undefined });
      }
      return { patients, isDeviceOnly: meta.isDeviceOnly };
    });
    latest.current = request;
  };

  // Repeats an offline search on the server as soon as the connection is back.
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
    /**
     * Returns whether the patient exists already. Waits for the running search, and repeats it once if it didn't reach
     * the server.
     */
    isKnown: async (values: PatientCreateRequest) => {
      if ((await latest.current).isDeviceOnly) {
        search(values);
      }
      return PatientUtil.isDuplicate(values, (await latest.current).patients);
    },
  };
};
