/** The `alignItems` for each position of the floating button and its menu. */
export const alignItemsMap = { center: 'center', left: 'flex-start', right: 'flex-end' } as const;
export type FloatingPosition = keyof typeof alignItemsMap;
