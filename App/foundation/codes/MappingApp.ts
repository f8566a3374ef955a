/** In the order of the picker. */
export const MAPPING_APPS = ['WAZE', 'GOOGLE_MAPS', 'APPLE_MAPS'] as const;
export type MappingApp = (typeof MAPPING_APPS)[number];
