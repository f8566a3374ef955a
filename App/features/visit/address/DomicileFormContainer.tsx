/*
 * Edits a patient's domicile on a screen of its own. The first address goes into the form as a
 * list of one, because AddressForm binds its fields to index 0 of addressList. On saving, the
 * entered address is put back in front of the patient's other addresses and the whole patient is
 * sent as an update.
 */
import { useTranslation } from 'react-i18next';
import { array, object } from 'yup';
import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch } from '#/core/store/hooks';
import { updatePatient } from '#/data/patient/patientAsyncThunks';
import { usePatient } from '#/data/patient/usePatient';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { defaultPatientDomicile, patientAddressValidation, type Patient } from '#/foundation/records/Patient';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { useLeave } from '#/ui/components/useLeave';
import { FormContainer } from '#/ui/forms/FormContainer';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { AddressForm } from './AddressForm';

/**
 * Keeps the patient's own shape, so that the field paths in AddressForm resolve here too.
 */
type Values = Pick<Patient, 'addressList'>;

/**
 * Handed to the form container as a function, not as a finished schema.
 */
const domicileValidation = () => object({ addressList: array().of(patientAddressValidation()) });

export const DomicileFormContainer = ({ route, navigation }: ScreenProps<'DomicileForm'>) => {
  const { patientResourceId } = route.params;
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const patient = usePatient(patientResourceId, true);
  const leave = useLeave();

  // The hooks stand above this return because React needs them in the same order on every render.
  // Below it, the patient is known to exist.
  if (!patient) {
    return (
      <EmptyNotFoundContent
        messageKey="patientDetailScreen.patientNotFound"
        onBackButtonToggle={() => navigation.goBack()}
      />
    );
  }

  const domicile = PatientUtil.getDomicileOrDefault(patient);
  // The form has no field for the description, and can't be saved without one.
  const description = domicile.description || defaultPatientDomicile().description;

  const save = async ({ addressList: [entered] }: Values) => {
    // Only position 0 is replaced: [A, B, C] with A2 entered becomes [A2, B, C], and an empty list
    // becomes [A2]. The check on entered keeps undefined out of the list.
    const addressList = [...(entered ? [entered] : []), ...patient.addressList.slice(1)];
    try {
      // A rejected thunk doesn't throw by itself. unwrap makes it throw, so that leave is reached
      // only after a successful save.
      await dispatch(updatePatient({ original: patient, updated: { ...patient, addressList } })).unwrap();
      leave();
    } catch (failure) {
      // The screen stays open after a failure, with the entered address still in the form.
      showErrorResponseMessage(ErrorMessageKey.UPDATE_PATIENT, failure);
    }
  };

  return (
    <FormContainer<Values>
      patientResourceId={patientResourceId}
      title={t('addDomicileHeader')}
      place={{ form: `domicile.${patientResourceId}` }}
      defaultValues={{ addressList: [{ ...domicile, description }] }}
      schema={domicileValidation}
      onSubmit={save}
    >
      <AddressForm />
    </FormContainer>
  );
};
