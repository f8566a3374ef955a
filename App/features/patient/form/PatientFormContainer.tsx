import { useState } from 'react';

import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch, useAppStore } from '#/core/store/hooks';
import { createOrUpdatePatientWithPhoto, refreshPatientById } from '#/data/patient/patientAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { defaultPatientCreateRequest, type Patient, type PatientCreateRequest } from '#/foundation/records/Patient';
import { useLeave } from '#/ui/components/useLeave';
import { KnownPatient } from './KnownPatient';
import { PatientFormBaseContainer } from './PatientFormBaseContainer';
import { useFollowUp } from './useFollowUp';

const NewPatientForm = () => {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const followUp = useFollowUp();
  const [initialValues] = useState(defaultPatientCreateRequest);

  const create = async (updated: PatientCreateRequest, photo?: string) => {
    try {
      const created = await dispatch(createOrUpdatePatientWithPhoto({ updated, photo })).unwrap();
      // As she is with her photo, whose file on this device is gone once it has been sent.
      followUp(selectPatientById(getState(), created.resourceId) ?? created);
    } catch (failure) {
      showErrorResponseMessage(ErrorMessageKey.CREATE_PATIENT, failure);
    }
  };
  return <PatientFormBaseContainer initialValues={initialValues} onSave={create} />;
};

const EditPatientForm = ({ original }: { original: Patient }) => {
  const dispatch = useAppDispatch();
  const leave = useLeave();

  const update = async (values: Patient | PatientCreateRequest, photo?: string) => {
    try {
      await dispatch(createOrUpdatePatientWithPhoto({ original, updated: values as Patient, photo })).unwrap();
      leave();
    } catch (failure) {
      showErrorResponseMessage(ErrorMessageKey.UPDATE_PATIENT, failure);
      // Mostly a colleague was first: the next attempt starts from what she left.
      await dispatch(refreshPatientById(original.resourceId));
    }
  };
  return <PatientFormBaseContainer initialValues={original} onSave={update} />;
};

/** Adds a patient, or changes the one that is named. */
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
