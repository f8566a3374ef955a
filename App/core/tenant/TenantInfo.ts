export const OperationMode = {
  IMPORTING: 'IMPORTING',
  TESTING: 'TESTING',
  OPERATIONAL: 'OPERATIONAL',
  MAINTENANCE: 'MAINTENANCE',
  DECOMMISSIONED: 'DECOMMISSIONED',
} as const;
export type OperationMode = (typeof OperationMode)[keyof typeof OperationMode];

export interface TenantInfo {
  operationMode?: OperationMode;
  /** All flags that are on, also ones that this version doesn't know. */
  featureFlags?: string[];
  tenantName?: string;
}
