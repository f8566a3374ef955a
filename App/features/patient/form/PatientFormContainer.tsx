import { useState } from 'react';

import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch, useAppStore } from '#/core/store/hooks';
import { createOrUpdatePatientWithPhoto } from '#/data/patient/patientAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { NO_VISIT } from '#/data/workList/visitSlice';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { defaultPatientCreateRequest, type Patient, type PatientCreateRequest } from '#/foundation/records/Patient';
import { useLeave } from '#/ui/components/useLeave';
import { KnownPatient } from './KnownPatient';
import { PatientFormBaseContainer } from './PatientFormBaseContainer';
import { useOpenNextScreen } from './useOpenNextScreen';

const NewPatientForm = () => {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const openNextScreen = useOpenNextScreen();
  const [initialValues] = useState(defaultPatientCreateRequest);
  const place = { visitResourceId: NO_VISIT, form: 'patient' };

  const create = async (updated: PatientCreateRequest, photo?: string) => {
    try {
      const created = await dispatch(createOrUpdatePatientWithPhoto({ updated, photo })).unwrap();
      // The stored patient includes the uploaded photo, whose local file is deleted by now.
      openNextScreen(selectPatientById(getState(), created.resourceId) ?? created);
    } catch (failure) {
      showErrorResponseMessage(ErrorMessageKey.CREATE_PATIENT, failure);
    }
  };
  return <PatientFormBaseContainer initialValues={initialValues} place={place} onSave={create} />;
};

const EditPatientForm = ({ original }: { original: Patient }) => {
  const dispatch = useAppDispatch();
  const leave = useLeave();
  const place = { visitResourceId: NO_VISIT, form: `patient.${original.resourceId}` };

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
