/** Keeps a browser's Tab key out of a hidden page. Phones don't need this prop, and React Native's types lack it. */
export const inert = (isHidden: boolean) => ({ inert: isHidden });
