/** Whether a proposed request repeats. The app derives it from the request's other fields. */
export const FrequencyType = {
  REPEATING: 'REPEATING',
  NON_REPEATING: 'NON_REPEATING',
} as const;
export type FrequencyType = (typeof FrequencyType)[keyof typeof FrequencyType];
