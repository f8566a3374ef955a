export const QuestionnaireStatus = {
  IN_PROGRESS: 'IN_PROGRESS',
  COMPLETED: 'COMPLETED',
  AMENDED: 'AMENDED',
  ENTERED_IN_ERROR: 'ENTERED_IN_ERROR',
  STOPPED: 'STOPPED',
} as const;
export type QuestionnaireStatus = (typeof QuestionnaireStatus)[keyof typeof QuestionnaireStatus];
