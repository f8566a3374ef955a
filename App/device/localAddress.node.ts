import type { LocalAddress } from './localAddress.types';

/** Tests start back ends on ports of their own and write the address here before they build the store. */
export const localAddress: LocalAddress = {
  backEnd: 'http://127.0.0.1:8080',
  redirectUrl: 'be.mireval.visitra://signed-in',
};
