export const ObservationCategoryCode = {
  VITAL_SIGNS: 'vital-signs',
  THERAPY: 'therapy',
  LABORATORY: 'laboratory',
  EXAM: 'exam',
  PROCEDURE: 'procedure',
  SURVEY: 'survey',
  ACTIVITY: 'activity',
} as const;
export type ObservationCategoryCode = (typeof ObservationCategoryCode)[keyof typeof ObservationCategoryCode];
