/** Only the browser needs it: a phone is connected to a real card reader. */
export const CardSlot = () => null;
