import type { RootState } from '#/core/store/RootState';
import { getEnvironmentConfig } from './environments';

/** The servers that requests go to. */
export const selectEnvironmentConfig = (state: RootState) => getEnvironmentConfig(state.config.environment);
export const selectEnvironment = (state: RootState) => selectEnvironmentConfig(state).type;
export const selectEidReader = (state: RootState) => state.config.eidReader;
