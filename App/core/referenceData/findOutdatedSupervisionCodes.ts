import { WO_TOE_COM, WO_TOE_EEN, type InterventionConcept } from '#/foundation/records/InterventionConcept';
import { isUpToDate, type SyncedData } from './SyncedData';

export interface SupervisionCodes extends SyncedData<Record<string, InterventionConcept>> {
  /** Codes that failed to load last time; their older copies stay until they load. */
  outdated?: string[];
}

/** The codes for the supervision of wound care that are still to be loaded today. */
export const findOutdatedSupervisionCodes = (codes: SupervisionCodes): string[] =>
  [WO_TOE_EEN, WO_TOE_COM].filter(
    code => !isUpToDate(codes) || !codes.data[code] || Boolean(codes.outdated?.includes(code)),
  );
