import type { Biometrics } from './biometrics.types';

/** A browser window offers none. */
export const biometrics: Biometrics = {
  findSensor: async () => ({ isEmpty: true }),
  confirm: async () => false,
};
