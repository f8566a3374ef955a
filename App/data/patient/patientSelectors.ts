/*
 * Reads the patients and the running photo uploads from the store. The map and the lookup
 * functions are memoized on the list they come from, so they are rebuilt only when that list is
 * replaced.
 */
import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';
import type { Patient } from '#/foundation/records/Patient';
import { isNotBlank } from '#/foundation/util/TextUtil';

export const selectPatients = ({ patient }: RootState) => patient.patients;

/** A map, because each row of a list selects its patient at every change of the store. */
export const selectPatientsById = createSelector(
  [selectPatients],
  patients => new Map<string | undefined, Patient>(patients.map(patient => [patient.resourceId, patient])),
);

export const selectPatientById = (state: RootState, patientResourceId?: string) =>
  selectPatientsById(state).get(patientResourceId);

/**
 * Returns a function, so one memoized result serves all numbers. A blank number finds nobody, even
 * if a patient is stored without one.
 */
export const selectPatientBySsin = createSelector(
  [selectPatients],
  patients => (ssin?: string) => (isNotBlank(ssin) ? patients.find(patient => patient.ssin === ssin) : undefined),
);

export const selectPhotoUploadInProgress = createSelector(
  [({ patient }: RootState) => patient.photoUploadInProgress],
  uploads => (patientResourceId: string) => Boolean(uploads?.includes(patientResourceId)),
);
