import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { cancelOnNurseChange } from '#/core/http/cancelOnNurseChange';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { resetEidData } from '#/data/eid/eidSlice';
import type { FormPlace } from '#/data/keptForms/keptFormsSlice';
import { keepFile } from '#/data/outbox/filesOfChange';
import { addOrUpdatePatient } from '#/data/patient/patientActions';
import { refreshPatientById } from '#/data/patient/patientAsyncThunks';
import { findPatientBySsin } from '#/data/patient/patientSearchAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { usePatientPhoto } from '#/data/patient/usePatientPhoto';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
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
import type { BaseFormContainerProps } from '#/ui/forms/BaseFormContainer';
import { FormContainer } from '#/ui/forms/FormContainer';
import { isSame } from '#/foundation/util/keepChanges';
import { usePersistedInput, useRestoredInput } from '#/ui/forms/usePersistedInput';
import { PatientForm, type PatientFormProps } from './PatientForm';
import { PatientFormSuggestion } from './PatientFormSuggestion';
import { useOpenNextScreen } from './useOpenNextScreen';
import { usePatientSuggestions } from './usePatientSuggestions';

interface Props extends PatientFormProps {
  /**
   * An existing patient, who has a `resourceId`, or a new one. Pass a new object when the stored patient changes: the
   * form keeps what the nurse has entered and updates the other fields.
   */
  initialValues: Patient | PatientCreateRequest;
  /** A new photo, read from the identity card. */
  initialPhoto?: string;
  /** Asks for confirmation before leaving even without changes. */
  forceDiscardChangesAlert?: boolean;
  /** Where its input is kept while the app is in the background. */
  place?: FormPlace;
  /** Receives a photo only if there is a new one. Must handle its own errors. */
  onSave: (values: Patient | PatientCreateRequest, photo?: string) => Promise<unknown>;
  /** Called after a cancel. By default, the form closes. */
  onNavigateBack?: () => void;
  /** Called when the nurse chooses a suggested patient. By default, a new visit for her opens. */
  onSelectPatient?: (patient: Patient) => void;
}

/** What is restored when the app was killed while the form was open. */
export interface KeptPatient {
  form?: BaseFormContainerProps<Patient | PatientCreateRequest>['draft'];
  photo?: string;
}

const IDENTITY = ['firstName', 'lastName', 'birthDate', 'gender', 'ssin'] as const;

/** The form of a patient with her photo. For a new one, it suggests existing patients who may be the same. */
export const PatientFormBaseContainer = ({
  initialValues,
  initialPhoto,
  forceDiscardChangesAlert,
  place,
  onSave,
  onNavigateBack,
  onSelectPatient,
  ...fields
}: Props) => {
  const { resourceId } = initialValues;
  const isNew = !resourceId;
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const leave = useLeave();
  const openNextScreen = useOpenNextScreen();
  const scroll = useRef<FieldScroll>(null);
  const stored = useAppSelector(state => selectPatientById(state, resourceId));
  const { patientPhoto, loading } = usePatientPhoto(resourceId);
  const kept = useRestoredInput<KeptPatient>(place);
  const [pickedPhoto, setPickedPhoto] = useState(kept?.photo);
  const [isReadingPhoto, setIsReadingPhoto] = useState(false);
  const readDraft = useRef<() => NonNullable<KeptPatient['form']>>(null);
  usePersistedInput(place, async (isBeingSent): Promise<KeptPatient | undefined> => {
    const form = isBeingSent ? undefined : readDraft.current?.();
    // Of a new patient, only the photo is sent that way. An existing one is sent before her photo.
    const photo = pickedPhoto && !(isNew && isBeingSent) ? await keepFile(pickedPhoto) : undefined;
    return photo || !isSame(form?.values, form?.record) ? { form, photo } : undefined;
  });
  const { patients, isDuplicate, isDeviceOnly, search, isKnown } = usePatientSuggestions();
  const newPhoto = pickedPhoto ?? initialPhoto;

  useEffect(() => {
    if (resourceId) {
      dispatch(refreshPatientById(resourceId));
    }
  }, [dispatch, resourceId]);

  // Values that were read from a card, or that were being saved when the app was killed, may match an existing patient.
  const searchInitially = useEffectEvent(() => isNew && search(kept?.form?.values ?? initialValues));
  useEffect(() => void searchInitially(), []);

  // The form edits the domicile only. It has no field for the description, without which an address can't be saved.
  const domicile = PatientUtil.getDomicileOrDefault(initialValues);
  const description = domicile.description || defaultPatientDomicile().description;

  const cancel = () => {
    dispatch(resetEidData());
    (onNavigateBack ?? leave)();
  };

  /** Tells the nurse if the national number that she has entered is another patient's. */
  const isSsinTaken = async ({ ssin }: Patient | PatientCreateRequest) => {
    const found = ssin === stored?.ssin ? undefined : await dispatch(findPatientBySsin(ssin)).unwrap();
    if (!found || found.resourceId === resourceId) {
      return false;
    }
    // The office may have corrected her number since this phone last loaded her.
    const reload = dispatch(refreshPatientById(found.resourceId)).unwrap();
    const owner = (await reload.catch(() => undefined)) ?? found;
    if (owner.ssin !== ssin) {
      return false;
    }
    const name = `${owner.firstName} ${owner.lastName}`;
    showErrorMessage({
      errorKey: ErrorMessageKey.INVALID_SSIN,
      message: t('createPatientForm.SSIN.takenError', { name }),
    });
    return true;
  };

  const save = async (values: Patient | PatientCreateRequest) => {
    if (await cancelOnNurseChange(isNew ? isKnown(values) : isSsinTaken(values))) {
      return;
    }
    const others = (stored ?? initialValues).addressList.slice(1);
    await onSave({ ...values, addressList: [...values.addressList, ...others] }, newPhoto);
  };

  const choose = (patient: Patient) => {
    // A patient found by the server may not be in the store yet.
    dispatch(addOrUpdatePatient(patient));
    if (onSelectPatient) {
      onSelectPatient(patient);
    } else {
      openNextScreen(patient, newPhoto);
    }
  };

  return (
    <FormContainer<Patient | PatientCreateRequest>
      ref={scroll}
      patientResourceId={resourceId}
      title={t(isNew ? 'createPatientForm.newPatient' : 'edit')}
      draft={kept?.form}
      draftRef={readDraft}
      defaultValues={{ ...initialValues, addressList: [{ ...domicile, description }] }}
      schema={isNew ? patientCreateRequestValidation : patientValidation}
      watchFields={IDENTITY}
      onDataChanged={isNew ? search : undefined}
      unavailableOffline={isNew}
      // Saved now, the patient wouldn't get the photo.
      disableSave={isReadingPhoto || (isNew && isDuplicate)}
      renderAboveSaveHeader={() => (
        <>
          {isDeviceOnly && (
            <Message role="status" type="warning" icon={IconType.OFFLINE} text={t('searchPatientScreen.deviceOnly')} />
          )}
          {patients.length > 0 && <PatientFormSuggestion patients={patients} onSelectPatient={choose} />}
        </>
      )}
      forceDiscardChangesAlert={forceDiscardChangesAlert || pickedPhoto !== undefined}
      onCancel={cancel}
      onSubmit={save}
    >
      <PatientForm
        {...fields}
        scroll={scroll}
        image={newPhoto ?? patientPhoto}
        loading={!newPhoto && loading}
        place={place}
        onSelectImage={setPickedPhoto}
        onReadingPhoto={setIsReadingPhoto}
      />
    </FormContainer>
  );
};
