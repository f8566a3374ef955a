import { afterEach, beforeEach } from 'vitest';
import type { FeatureFlags } from '#/core/tenant/FeatureFlags';
import { hideFlashMessage } from '#/device/flashMessages.node';
import { Phone } from './phone';
import { setupServer } from './setupServer';

interface Options {
  /** The trigram of the nurse. */
  user?: string;
  featureFlags?: FeatureFlags[];
  /** Signed in, but still locked and with nothing loaded. */
  isLocked?: boolean;
}

/** Starts a back end, and gives each test a new phone on which a nurse is signed in and online. */
export function setupPhone({ user, featureFlags, isLocked }: Options = {}) {
  const server = setupServer();
  const phone = new Phone();
  beforeEach(async () => {
    hideFlashMessage();
    if (featureFlags) {
      await server.control('PUT', 'tenant', { featureFlags });
    }
    await phone.install(server.url);
    if (isLocked) {
      await phone.logIn(user);
      return;
    }
    await phone.signIn(user);
    await phone.goOnline();
  });
  afterEach(() => phone.dispose());
  return { server, phone };
}
