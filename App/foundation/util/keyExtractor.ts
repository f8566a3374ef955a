import { isNotBlank } from './TextUtil';

/** The key of a row: its `resourceId`, or its position for rows that have none. */
export const keyExtractor = (row: object, position: number): string =>
  'resourceId' in row && typeof row.resourceId === 'string' && isNotBlank(row.resourceId)
    ? row.resourceId
    : `row-${position}`;
