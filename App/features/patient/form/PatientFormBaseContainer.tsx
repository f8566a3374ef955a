import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useAppDispatch, useAppSelector, useAppStore } from '#/core/store/hooks';
import { rememberNurse } from '#/core/user/rememberNurse';
import { resetEidData } from '#/data/eid/eidSlice';
import { addOrUpdatePatient } from '#/data/patient/patientActions';
import { refreshPatientById } from '#/data/patient/patientAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { usePatientPhoto } from '#/data/patient/usePatientPhoto';
import {
  defaultPatientDomicile,
  patientCreateRequestValidation,
  patientValidation,
  type Patient,
  type PatientCreateRequest,
} from '#/foundation/records/Patient';
import { IconType } from '#/foundation/theme/IconType';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { Message } from '#/ui/components/Message';
import { useLeave } from '#/ui/components/useLeave';
import type { FieldScroll } from '#/ui/forms/FieldScrollView';
import { FormContainer } from '#/ui/forms/FormContainer';
import { PatientForm, type PatientFormProps } from './PatientForm';
import { PatientFormSuggestion } from './PatientFormSuggestion';
import { useFollowUp } from './useFollowUp';
import { usePatientSuggestions } from './usePatientSuggestions';

interface Props extends PatientFormProps {
  /**
   * An existing patient, known by her id, or a new one. Build them anew when the stored patient changes: what the nurse
   * has entered stays, and the rest follows.
   */
  initialValues: Patient | PatientCreateRequest;
  /** A new photo that comes with the values. */
  initialPhoto?: string;
  /** Always ask before leaving. */
  forceDiscardChangesAlert?: boolean;
  /** Gets a photo only when there is a new one. Reports its own failures. */
  onSave: (values: Patient | PatientCreateRequest, photo?: string) => Promise<unknown>;
  /** Leaves the form after a cancel; one screen back when there is none. */
  onNavigateBack?: () => void;
  /** Goes on with a known patient instead of a new one; by default with a visit for her. */
  onSelectPatient?: (patient: Patient) => void;
}

const IDENTITY = ['firstName', 'lastName', 'birthDate', 'gender', 'ssin'] as const;

/** The form of a patient, typed in or read from her card: with her photo, and a warning when she may be known already. */
export const PatientFormBaseContainer = ({
  initialValues,
  initialPhoto,
  forceDiscardChangesAlert,
  onSave,
  onNavigateBack,
  onSelectPatient,
  ...fields
}: Props) => {
  const { resourceId } = initialValues;
  const isNew = !resourceId;
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const leave = useLeave();
  const followUp = useFollowUp();
  const scroll = useRef<FieldScroll>(null);
  const stored = useAppSelector(state => selectPatientById(state, resourceId));
  const { patientPhoto, loading } = usePatientPhoto(resourceId);
  const [pickedPhoto, setPickedPhoto] = useState<string>();
  const { patients, isDuplicate, isDeviceOnly, search, isKnown } = usePatientSuggestions();
  const newPhoto = pickedPhoto ?? initialPhoto;

  useEffect(() => {
    if (resourceId) {
      dispatch(refreshPatientById(resourceId));
    }
  }, [dispatch, resourceId]);

  // Values that come with the form may be of somebody known as well.
  const searchInitially = useEffectEvent(() => isNew && search(initialValues));
  useEffect(() => void searchInitially(), []);

  // The fields are those of the domicile only: her other addresses stay as they are. There is none for its description,
  // without which it can't be saved.
  const domicile = PatientUtil.getDomicileOrDefault(initialValues);
  const description = domicile.description || defaultPatientDomicile().description;

  const cancel = () => {
    dispatch(resetEidData());
    (onNavigateBack ?? leave)();
  };

  const save = async (values: Patient | PatientCreateRequest) => {
    const isHere = rememberNurse(getState);
    if ((isNew && (await isKnown(values))) || !isHere()) {
      return;
    }
    const others = (stored ?? initialValues).addressList.slice(1);
    await onSave({ ...values, addressList: [...values.addressList, ...others] }, newPhoto);
  };

  const choose = (patient: Patient) => {
    // The search may have found her on the server only.
    dispatch(addOrUpdatePatient(patient));
    if (onSelectPatient) {
      onSelectPatient(patient);
    } else {
      followUp(patient, newPhoto);
    }
  };

  return (
    <FormContainer<Patient | PatientCreateRequest>
      ref={scroll}
      patientResourceId={resourceId}
      title={t(isNew ? 'createPatientForm.newPatient' : 'edit')}
      defaultValues={{ ...initialValues, addressList: [{ ...domicile, description }] }}
      schema={isNew ? patientCreateRequestValidation : patientValidation}
      watchFields={IDENTITY}
      onDataChanged={isNew ? search : undefined}
      unavailableOffline={isNew}
      disableSave={isNew && isDuplicate}
      renderAboveSaveHeader={() => (
        <>
          {isDeviceOnly && (
            <Message role="status" type="warning" icon={IconType.OFFLINE} text={t('searchPatientScreen.deviceOnly')} />
          )}
          {patients.length > 0 && <PatientFormSuggestion patients={patients} onSelectPatient={choose} />}
        </>
      )}
      forceDiscardChangesAlert={forceDiscardChangesAlert}
      onCancel={cancel}
      onSubmit={save}
    >
      <PatientForm
        {...fields}
        scroll={scroll}
        image={newPhoto ?? patientPhoto}
        loading={!newPhoto && loading}
        onSelectImage={setPickedPhoto}
      />
    </FormContainer>
  );
};
