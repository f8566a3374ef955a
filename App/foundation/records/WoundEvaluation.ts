import type { Document } from './Document';
import type { Observation } from './Observation';

/** What the nurse found on a wound during the visit. */
export interface WoundEvaluation {
  /** The care act during which the wound was looked at. */
  interventionResourceId: string;
  observations: Observation[];
  /** The photo that the visit's documents get, and the one that leaves them. */
  documentToSave?: Document;
  documentToDelete?: Document;
}
