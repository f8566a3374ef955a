import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';

import { useAppStore } from '#/core/store/hooks';
import { processEidDataForPatient } from '#/data/eid/eidAsyncThunks';
import { selectEidData } from '#/data/eid/eidSelectors';
import { showDestructiveAlert } from '#/foundation/feedback/alerts';
import type { EidData } from '#/foundation/records/EidData';
import type { Patient } from '#/foundation/records/Patient';
import { SsinUtil } from '#/foundation/util/SsinUtil';

/** Whether the card seems to be somebody else's, whatever the names say. */
function differs({ ssin, birthDate }: Patient, eidData: EidData): boolean {
  if (SsinUtil.isValidSSIN(ssin)) {
    return ssin !== eidData.ssin;
  }
  // Either may lack the day or the month, or be unknown.
  const [shorter = '', longer = ''] = [birthDate || '', SsinUtil.getBirthdateFromSsin(eidData.ssin)].sort();
  return !longer.startsWith(shorter);
}

/** Closes the screen around the caller and goes on with the card: for the patient whom the nurse chose, or a new one. */
export function useCardFor() {
  const { t } = useTranslation();
  const { getState, dispatch } = useAppStore();
  const navigation = useNavigation();

  return (eidData: EidData, patient?: Patient) => {
    const proceed = () => {
      // A second tap would make a second patient, or read the picture for another one. A lock has taken the card away.
      if (navigation.isFocused() && selectEidData(getState())?.ssin === eidData.ssin) {
        void dispatch(processEidDataForPatient({ eidData, patient }));
        navigation.goBack();
      }
    };
    if (patient && differs(patient, eidData)) {
      const name = `${patient.firstName} ${patient.lastName}`;
      showDestructiveAlert({
        title: t('createPatientForm.otherPerson.title'),
        message: t('createPatientForm.otherPerson.message', { name }),
        confirmButtonMessage: t('yes'),
        onConfirm: proceed,
      });
    } else {
      proceed();
    }
  };
}
