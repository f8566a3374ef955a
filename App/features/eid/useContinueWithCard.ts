import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';

import { useAppStore } from '#/core/store/hooks';
import { processEidDataForPatient } from '#/data/eid/eidAsyncThunks';
import { selectEidData } from '#/data/eid/eidSelectors';
import { showDestructiveAlert } from '#/foundation/feedback/alerts';
import type { EidData } from '#/foundation/records/EidData';
import type { Patient } from '#/foundation/records/Patient';
import { SsinUtil } from '#/foundation/util/SsinUtil';

/** Whether the card seems to be somebody else's, judging by the national number or the birth date. */
function isOtherPerson({ ssin, birthDate }: Patient, eidData: EidData): boolean {
  if (SsinUtil.isValidSSIN(ssin)) {
    return ssin !== eidData.ssin;
  }
  // Either date may lack the day or the month, or be unknown: only their common part is compared.
  const [shorter = '', longer = ''] = [birthDate || '', SsinUtil.getBirthdateFromSsin(eidData.ssin)].sort();
  return !longer.startsWith(shorter);
}

/** Returns a function that closes the screen and continues with the card, for the chosen patient or a new one. */
export function useContinueWithCard() {
  const { t } = useTranslation();
  const { getState, dispatch } = useAppStore();
  const navigation = useNavigation();

  return (eidData: EidData, patient?: Patient) => {
    const proceed = () => {
      // A second tap could add a second patient. If the app was locked meanwhile, the card's data are gone.
      if (navigation.isFocused() && selectEidData(getState())?.ssin === eidData.ssin) {
        void dispatch(processEidDataForPatient({ eidData, patient }));
        navigation.goBack();
      }
    };
    if (patient && isOtherPerson(patient, eidData)) {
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
