export const SortingOrder = { ASC: 'asc', DESC: 'desc' } as const;
export type SortingOrder = (typeof SortingOrder)[keyof typeof SortingOrder];
