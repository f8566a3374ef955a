/** Android draws its own dialogs; the browser's are in `DialogHost.web.tsx`. */
export const DialogHost = () => null;
