export const QuestionnaireSet = {
  ANAMNESIS_FREE_TEXT: 'ANAMNESIS_FREE_TEXT',
  ATTENTION_POINTS: 'ATTENTION_POINTS',
  GORDON: 'GORDON',
  NORTON: 'NORTON',
  PAINAD: 'PAINAD',
} as const;
export type QuestionnaireSet = (typeof QuestionnaireSet)[keyof typeof QuestionnaireSet];
