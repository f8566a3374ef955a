/** A phone needs none of what `prepareBrowser.web.ts` does. */
export const prepareBrowser = () => undefined;
