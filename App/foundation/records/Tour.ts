/** A round of visits. */
export interface Tour {
  resourceId: string;
  version?: number;
  description?: string;
  /** Spelt with a small p here, and with a capital on visits. */
  daypartResourceId?: string;
}
