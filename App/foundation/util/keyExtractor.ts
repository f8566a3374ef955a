import { isNotBlank } from './TextUtil';

/** Returns the `resourceId` of a row, or a key based on its position. */
export const keyExtractor = (row: object, position: number): string =>
  'resourceId' in row && typeof row.resourceId === 'string' && isNotBlank(row.resourceId)
    ? row.resourceId
    : `row-${position}`;
