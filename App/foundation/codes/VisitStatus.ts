export const VisitStatus = {
  PLANNED: 'PLANNED',
  EXECUTED: 'EXECUTED',
  INVOICED: 'INVOICED',
  INVOICE_ACCEPTED: 'INVOICE_ACCEPTED',
  LOCKED_FOR_INVOICING: 'LOCKED_FOR_INVOICING',
  CANCELLED: 'CANCELLED',
} as const;
export type VisitStatus = (typeof VisitStatus)[keyof typeof VisitStatus];

/** The statuses that count as executed; the server is asked for all of them whenever executed visits are meant. */
export const EXECUTED_STATUS_LIST: VisitStatus[] = [
  VisitStatus.EXECUTED,
  VisitStatus.INVOICED,
  VisitStatus.LOCKED_FOR_INVOICING,
  VisitStatus.INVOICE_ACCEPTED,
];
