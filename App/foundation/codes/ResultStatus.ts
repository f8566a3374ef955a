export const ResultStatus = {
  SUCCESSFUL: 'SUCCESSFUL',
  PARTIALLY_SUCCESSFUL: 'PARTIALLY_SUCCESSFUL',
  UNSUCCESSFUL: 'UNSUCCESSFUL',
  NOT_APPLICABLE: 'NOT_APPLICABLE',
} as const;
export type ResultStatus = (typeof ResultStatus)[keyof typeof ResultStatus];
