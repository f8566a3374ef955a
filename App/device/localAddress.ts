import type { LocalAddress } from './localAddress.types';

export const localAddress: LocalAddress = {
  // An Android emulator reaches the machine that it runs on under this address.
  backEnd: process.env.EXPO_PUBLIC_LOCAL_URL ?? 'http://10.0.2.2:8080',
  redirectUrl: 'be.mireval.visitra://signed-in',
};
