export const QuestionnaireType = {
  GROUP: 'GROUP',
  BOOLEAN: 'BOOLEAN',
  TEXT: 'TEXT',
  INTEGER: 'INTEGER',
  DECIMAL: 'DECIMAL',
  CHOICE: 'CHOICE',
  QUANTITY: 'QUANTITY',
  LONG_TEXT: 'LONG_TEXT',
} as const;
export type QuestionnaireType = (typeof QuestionnaireType)[keyof typeof QuestionnaireType];
