import type { RootState } from '#/core/store/RootState';
import { Config } from './Config';
import { getEnvironmentConfig } from './environments';

/** The environment that requests go to; an older version may have stored none. */
export const selectEnvironment = (state: RootState) =>
  getEnvironmentConfig(state.config.environment ?? Config.ENVIRONMENT).type;
export const selectEidReader = (state: RootState) => state.config.eidReader;
