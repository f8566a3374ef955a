/** What a question asks further once its answer calls for it: a number for `INTEGER`, else a text. */
export const QuestionnaireSpecifyType = {
  YES: 'YES',
  OTHER: 'OTHER',
  EVENT: 'EVENT',
  INTEGER: 'INTEGER',
} as const;
export type QuestionnaireSpecifyType = (typeof QuestionnaireSpecifyType)[keyof typeof QuestionnaireSpecifyType];
