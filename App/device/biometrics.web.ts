import type { Biometrics } from './biometrics.types';

/** Not available in a browser. */
export const biometrics: Biometrics = {
  findSensor: async () => ({ isEmpty: true }),
  confirm: async () => false,
};
