/** The kind of extra field that some answers open: a number for `INTEGER`, else a text. */
export const QuestionnaireSpecifyType = {
  YES: 'YES',
  OTHER: 'OTHER',
  EVENT: 'EVENT',
  INTEGER: 'INTEGER',
} as const;
export type QuestionnaireSpecifyType = (typeof QuestionnaireSpecifyType)[keyof typeof QuestionnaireSpecifyType];
