/*
 * Memoises a lookup by patient, not its results: each call filters the list into a new array.
 */
import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';

export const selectResidences = createSelector(
  [({ residence }: RootState) => residence.residences],
  residences => (patientId: string) => residences.filter(({ patientResourceId }) => patientResourceId === patientId),
);
