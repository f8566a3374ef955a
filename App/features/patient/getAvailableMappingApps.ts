import { canOpenLink } from '#/device/links';
import type { MappingApp } from '#/foundation/codes/MappingApp';

const NAVIGATION_APPS: { name: MappingApp; urlScheme: string }[] = [
  { name: 'WAZE', urlScheme: 'waze' },
  { name: 'GOOGLE_MAPS', urlScheme: 'comgooglemaps' },
  { name: 'APPLE_MAPS', urlScheme: 'map' },
];

/** Each map app, and whether it is installed. */
export const getAvailableMappingApps = (): Promise<{ name: MappingApp; isInstalled: boolean }[]> =>
  Promise.all(
    NAVIGATION_APPS.map(async ({ name, urlScheme }) => ({ name, isInstalled: await canOpenLink(`${urlScheme}://`) })),
  );
