/** Android measures no hidden screen; for the browser see `ignoreHiddenLayout.web.ts`. */
export const ignoreHiddenLayout = () => undefined;
