export const InterventionStatus = {
  PLANNED: 'PLANNED',
  NOT_EXECUTED: 'NOT_EXECUTED',
  EXECUTED: 'EXECUTED',
  INVOICED: 'INVOICED',
  INVOICING_ON_HOLD: 'INVOICING_ON_HOLD',
  INVOICING_NOT_NEEDED: 'INVOICING_NOT_NEEDED',
  LOCKED_FOR_INVOICING: 'LOCKED_FOR_INVOICING',
} as const;
export type InterventionStatus = (typeof InterventionStatus)[keyof typeof InterventionStatus];

const EXECUTED_STATUSES: InterventionStatus[] = [
  InterventionStatus.EXECUTED,
  InterventionStatus.INVOICED,
  InterventionStatus.INVOICING_ON_HOLD,
  InterventionStatus.INVOICING_NOT_NEEDED,
  InterventionStatus.LOCKED_FOR_INVOICING,
];

export const isInterventionExecuted = (status: InterventionStatus): boolean => EXECUTED_STATUSES.includes(status);
