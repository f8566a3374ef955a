/**
 * Tells regular care plans from those for wound care.
 */
export const CarePlanCategory = {
  REGULAR: 'REGULAR',
  WOUNDCARE: 'WOUNDCARE',
} as const;
export type CarePlanCategory = (typeof CarePlanCategory)[keyof typeof CarePlanCategory];
