/** Whether a proposed request repeats; worked out by the app when it reads the request. */
export const FrequencyType = {
  REPEATING: 'REPEATING',
  NON_REPEATING: 'NON_REPEATING',
} as const;
export type FrequencyType = (typeof FrequencyType)[keyof typeof FrequencyType];
