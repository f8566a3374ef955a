/*
 * Lets other code change the stored active requests without a request to the server; the slice
 * doesn't apply these to proposals.
 */
import { createAction } from '@reduxjs/toolkit';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';

export const updateOrAddInterventionRequests = createAction<InterventionRequest[]>(
  'interventionRequest/updateOrAddInterventionRequests',
);
export const deleteInterventionRequests = createAction<InterventionRequest[]>(
  'interventionRequest/deleteInterventionRequests',
);
