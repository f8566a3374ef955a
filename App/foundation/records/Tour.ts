/** A nurse's round of visits. */
export interface Tour {
  resourceId: string;
  version?: number;
  description?: string;
  /** The API writes "daypart" here, but "dayPart" on visits. */
  daypartResourceId?: string;
}
