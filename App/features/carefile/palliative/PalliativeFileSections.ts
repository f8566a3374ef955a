/**
 * Names the sections of the palliative file, both as values and as a type.
 */
export const PalliativeFileSections = {
  ATTENTION_POINTS: 'attention_points',
  MEETINGS: 'meetings',
  ANAMNESE: 'anamnese',
  ANTECEDENTS: 'antecedents',
} as const;
export type PalliativeFileSections = (typeof PalliativeFileSections)[keyof typeof PalliativeFileSections];
