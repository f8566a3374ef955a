/** Where the floating button and its menu stand, and how a column aligns them there. */
export const alignItemsMap = { center: 'center', left: 'flex-start', right: 'flex-end' } as const;
export type FloatingPosition = keyof typeof alignItemsMap;
