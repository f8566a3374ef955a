/**
 * Names the sections of a wound's file, as values and as a union type.
 */
export const WoundCareFileSections = {
  DESCRIPTION: 'description',
  TREATMENTS: 'treatments',
  ANAMNESE: 'anamnese',
  ANTECEDENTS: 'antecedents',
  EVALUATION: 'evaluation',
} as const;
export type WoundCareFileSections = (typeof WoundCareFileSections)[keyof typeof WoundCareFileSections];
