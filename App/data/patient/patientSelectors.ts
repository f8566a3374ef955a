import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';
import { isNotBlank } from '#/foundation/util/TextUtil';

export const selectPatients = ({ patient }: RootState) => patient.patients;

export const selectPatientById = (state: RootState, patientResourceId?: string) =>
  selectPatients(state).find(({ resourceId }) => resourceId === patientResourceId);

export const selectPatientBySsin = createSelector(
  [selectPatients],
  patients => (ssin?: string) => (isNotBlank(ssin) ? patients.find(patient => patient.ssin === ssin) : undefined),
);

export const selectPhotoUploadInProgress = createSelector(
  [({ patient }: RootState) => patient.photoUploadInProgress],
  uploads => (patientResourceId: string) => Boolean(uploads?.includes(patientResourceId)),
);
