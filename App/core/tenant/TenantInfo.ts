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
  /** All that are on; flags that this version doesn't know among them. */
  featureFlags?: string[];
  tenantName?: string;
}
