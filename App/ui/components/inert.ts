/** Keeps a browser's keys out of what is hidden or covered. Phones don't need this prop, and React Native's types lack it. */
export const inert = (isActive: boolean) => ({ inert: isActive });
