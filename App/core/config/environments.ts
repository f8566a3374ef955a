import { localAddress } from '#/device/localAddress';
import { EnvironmentType } from '#/foundation/codes/EnvironmentType';
import { Config } from './Config';

export interface AuthConfig {
  clientId: string;
  redirectUrl: string;
  scopes: string[];
  serviceConfiguration: {
    authorizationEndpoint: string;
    tokenEndpoint: string;
    revocationEndpoint: string;
  };
}

export interface Environment {
  type: EnvironmentType;
  baseUrl: string;
  webSocketUrl: string;
  analyticsUrl: string;
  authConfig: AuthConfig;
  eidAuthorizationEndpoint: string;
  bannerUrl: string;
  matomoUrl: string;
  matomoSiteId: string;
}

interface Addresses {
  backEnd: string;
  authorization: string;
  banner: string;
  collector: string;
  redirectUrl: string;
}

function environment(type: EnvironmentType, addresses: Addresses, matomoSiteId: string): Environment {
  const { backEnd, authorization, banner, collector, redirectUrl } = addresses;
  return {
    type,
    baseUrl: backEnd,
    webSocketUrl: `${backEnd.replace(/^http/, 'ws')}/ws`,
    analyticsUrl: `${backEnd}/ui/metrics`,
    authConfig: {
      clientId: process.env.EXPO_PUBLIC_CLIENT_ID ?? 'll_nkaagad',
      redirectUrl,
      scopes: ['offline_access'],
      serviceConfiguration: {
        // The browser may remember the nurse: whoever holds her unlocked phone must not get in without her PIN.
        authorizationEndpoint: `${authorization}/oauth/authorize?brand=MIREVAL_NURSE&prompt=login`,
        tokenEndpoint: `${authorization}/oauth/token`,
        revocationEndpoint: `${authorization}/oauth/revoke`,
      },
    },
    eidAuthorizationEndpoint: `${authorization}/oauth/authorize/eid/token`,
    bannerUrl: banner,
    matomoUrl: `${collector}/matomo.php`,
    matomoSiteId,
  };
}

const REDIRECT_URL = process.env.EXPO_PUBLIC_REDIRECT_URL ?? 'be.mireval.visitra://signed-in';
// Without an address a build can't reach that environment: names below .invalid never resolve.
const QA = process.env.EXPO_PUBLIC_QA_URL ?? 'https://qa.visitra.invalid';
const ACC = process.env.EXPO_PUBLIC_ACC_URL ?? 'https://acc.visitra.invalid';
const PRD = process.env.EXPO_PUBLIC_PRD_URL ?? 'https://visitra.invalid';
const local = localAddress.backEnd;

/** One process on the development machine is back end, authorisation server, banner service and collector at once. */
export const ENVIRONMENTS: Environment[] = [
  environment(
    EnvironmentType.LOCAL,
    { backEnd: local, authorization: local, banner: local, collector: local, redirectUrl: localAddress.redirectUrl },
    '2',
  ),
  environment(
    EnvironmentType.QA,
    {
      backEnd: QA,
      authorization: process.env.EXPO_PUBLIC_QA_AUTH_URL ?? QA,
      banner: process.env.EXPO_PUBLIC_QA_BANNER_URL ?? QA,
      collector: process.env.EXPO_PUBLIC_ACC_COLLECTOR_URL ?? ACC,
      redirectUrl: REDIRECT_URL,
    },
    '2',
  ),
  environment(
    EnvironmentType.ACC,
    {
      backEnd: ACC,
      authorization: process.env.EXPO_PUBLIC_ACC_AUTH_URL ?? ACC,
      banner: process.env.EXPO_PUBLIC_ACC_BANNER_URL ?? ACC,
      collector: process.env.EXPO_PUBLIC_ACC_COLLECTOR_URL ?? ACC,
      redirectUrl: REDIRECT_URL,
    },
    '2',
  ),
  environment(
    EnvironmentType.PRD,
    {
      backEnd: PRD,
      authorization: process.env.EXPO_PUBLIC_PRD_AUTH_URL ?? PRD,
      banner: process.env.EXPO_PUBLIC_PRD_BANNER_URL ?? PRD,
      collector: process.env.EXPO_PUBLIC_PRD_COLLECTOR_URL ?? PRD,
      redirectUrl: REDIRECT_URL,
    },
    '4',
  ),
];

/** A production build talks to the production servers only, whatever was chosen or stored. */
export function getEnvironmentConfig(type?: EnvironmentType): Environment {
  const chosen = Config.ENVIRONMENT === EnvironmentType.PRD ? EnvironmentType.PRD : type;
  return ENVIRONMENTS.find(each => each.type === chosen) ?? ENVIRONMENTS[ENVIRONMENTS.length - 1]!;
}
