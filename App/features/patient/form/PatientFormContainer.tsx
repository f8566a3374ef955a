import { useEffect, useEffectEvent, useReducer, useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch, useAppStore } from '#/core/store/hooks';
import { findKeptForm, keepInput } from '#/data/keptForms/keptFormsSlice';
import { createOrUpdatePatientWithPhoto } from '#/data/patient/patientAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { hideFlashMessage } from '#/device/flashMessages';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { defaultPatientCreateRequest, type Patient, type PatientCreateRequest } from '#/foundation/records/Patient';
import { useLeave } from '#/ui/components/useLeave';
import { KnownPatient } from './KnownPatient';
import { PatientFormBaseContainer, type KeptPatient } from './PatientFormBaseContainer';
import { useOpenNextScreen } from './useOpenNextScreen';

const NEW_PATIENT = { form: 'patient' };

const NewPatientForm = () => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const openNextScreen = useOpenNextScreen();
  const [initialValues] = useState(defaultPatientCreateRequest);
  const [patientCount, startAnew] = useReducer((count: number) => count + 1, 0);

  const askForWhom = useEffectEvent(() => {
    const kept = findKeptForm(getState().keptForms, NEW_PATIENT);
    if (!kept) {
      return;
    }
    const { firstName, lastName } = (kept.input as KeptPatient | undefined)?.form?.values ?? {};
    const unnamed = t('unsavedInput.unnamed');
    const name = [firstName, lastName].filter(Boolean).join(' ') || unnamed;
    // The question tells more than the form's message.
    hideFlashMessage();
    showAlertWithButtons(t('visitUnsavedChangesAlert.title'), t('unsavedInput.newPatient', { name }), [
      { text: t('unsavedInput.continueWith', { name: firstName || lastName || unnamed }) },
      {
        text: t('createPatientForm.newPatient'),
        style: 'destructive',
        onPress: () => {
          dispatch(keepInput(NEW_PATIENT));
          startAnew();
        },
      },
    ]);
  });
  useEffect(() => askForWhom(), []);

  const create = async (updated: PatientCreateRequest, photo?: string) => {
    try {
      const created = await dispatch(createOrUpdatePatientWithPhoto({ updated, photo })).unwrap();
      // The stored patient includes the uploaded photo, whose local file is deleted by now.
      openNextScreen(selectPatientById(getState(), created.resourceId) ?? created);
    } catch (failure) {
      showErrorResponseMessage(ErrorMessageKey.CREATE_PATIENT, failure);
    }
  };
  return (
    <PatientFormBaseContainer key={patientCount} initialValues={initialValues} place={NEW_PATIENT} onSave={create} />
  );
};

const EditPatientForm = ({ original }: { original: Patient }) => {
  const dispatch = useAppDispatch();
  const leave = useLeave();
  const place = { form: `patient.${original.resourceId}` };

  const update = async (values: Patient | PatientCreateRequest, photo?: string) => {
    try {
      await dispatch(createOrUpdatePatientWithPhoto({ original, updated: values as Patient, photo })).unwrap();
      leave();
    } catch (failure) {
      showErrorResponseMessage(ErrorMessageKey.UPDATE_PATIENT, failure);
    }
  };
  return <PatientFormBaseContainer initialValues={original} place={place} onSave={update} />;
};

/** Adds a patient, or changes the one in the route's parameters. */
export const PatientFormContainer = ({ route }: ScreenProps<'PatientForm'>) => {
  const patientResourceId = route.params?.patientResourceId;
  const leave = useLeave();
  return patientResourceId ? (
    <KnownPatient patientResourceId={patientResourceId} onBack={() => leave()}>
      {patient => <EditPatientForm original={patient} />}
    </KnownPatient>
  ) : (
    <NewPatientForm />
  );
};
