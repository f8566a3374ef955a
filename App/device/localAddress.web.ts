import type { LocalAddress } from './localAddress.types';

export const localAddress: LocalAddress = {
  // The back end serves the app itself, unless the app is being worked on with live reload.
  backEnd: process.env.EXPO_PUBLIC_LOCAL_URL ?? window.location.origin,
  redirectUrl: `${window.location.origin}/signed-in`,
};
