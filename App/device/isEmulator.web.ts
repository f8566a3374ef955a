export const isEmulator = (): boolean => false;
