export const LifeCycleStatus = {
  ACTIVE: 'ACTIVE',
  ON_HOLD: 'ON_HOLD',
  COMPLETED: 'COMPLETED',
} as const;
export type LifeCycleStatus = (typeof LifeCycleStatus)[keyof typeof LifeCycleStatus];
