/** The map apps that can open an address, in the order in which they are offered. */
export const MAPPING_APPS = ['WAZE', 'GOOGLE_MAPS', 'APPLE_MAPS'] as const;
export type MappingApp = (typeof MAPPING_APPS)[number];
