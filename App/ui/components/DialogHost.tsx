/** Only the browser needs it: Android has native dialogs. */
export const DialogHost = () => null;
