/*
 * Picks one patient's requests from the stored lists. Repeated calls with the same list and id
 * return the same array, so components don't render again for nothing.
 */
import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';

/**
 * Makes the id an input of the selectors, so another patient leads to new filtering.
 */
const selectPatientId = (_state: RootState, patientResourceId: string) => patientResourceId;

export const selectInterventionRequestsForPatient = createSelector(
  [({ interventionRequest }: RootState) => interventionRequest.interventionRequests, selectPatientId],
  (requests, patientId) => requests.filter(({ patientResourceId }) => patientResourceId === patientId),
);

export const selectProposedInterventionRequestsForPatient = createSelector(
  [({ interventionRequest }: RootState) => interventionRequest.proposed, selectPatientId],
  (requests, patientId) => requests.filter(({ patientResourceId }) => patientResourceId === patientId),
);
