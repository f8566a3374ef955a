import { expo } from '#/app.json';
import { EnvironmentType, getEnvironmentType } from '#/foundation/codes/EnvironmentType';

const ENVIRONMENT = getEnvironmentType(process.env.EXPO_PUBLIC_ENVIRONMENT ?? '');
const isProduction = ENVIRONMENT === EnvironmentType.PRD;

/** Fixed when the app is built. Without settings of its own a build is a production build. */
export const Config = {
  ENVIRONMENT,
  SWITCH_ENVIRONMENT: !isProduction && ENVIRONMENT !== EnvironmentType.LOCAL,
  ENABLE_SYNC: !isProduction,
  APP_VERSION: expo.version,
  APM: { SERVICE_NAME: 'visitra' },
  BUILD_VERSION: isProduction ? 'PRODUCTION' : ENVIRONMENT,
} as const;
