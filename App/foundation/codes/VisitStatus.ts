export const VisitStatus = {
  PLANNED: 'PLANNED',
  EXECUTED: 'EXECUTED',
  INVOICED: 'INVOICED',
  INVOICE_ACCEPTED: 'INVOICE_ACCEPTED',
  LOCKED_FOR_INVOICING: 'LOCKED_FOR_INVOICING',
  CANCELLED: 'CANCELLED',
} as const;
export type VisitStatus = (typeof VisitStatus)[keyof typeof VisitStatus];

/** Invoicing changes the status of an executed visit, which still counts as executed. */
export const EXECUTED_STATUS_LIST: VisitStatus[] = [
  VisitStatus.EXECUTED,
  VisitStatus.INVOICED,
  VisitStatus.LOCKED_FOR_INVOICING,
  VisitStatus.INVOICE_ACCEPTED,
];
