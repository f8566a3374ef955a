export const InterventionRequestStatus = {
  COMPLETE: 'COMPLETED',
  ACTIVE: 'ACTIVE',
  DRAFT: 'DRAFT',
} as const;
export type InterventionRequestStatus = (typeof InterventionRequestStatus)[keyof typeof InterventionRequestStatus];
