import type { RootState } from '#/core/store/RootState';
import { Config } from './Config';

/** Sign-in and requests must agree on the environment, also when an older version stored none. */
export const selectEnvironment = (state: RootState) => state.config.environment ?? Config.ENVIRONMENT;
export const selectEidReader = (state: RootState) => state.config.eidReader;
