import type { Document } from './Document';
import type { Observation } from './Observation';

export interface WoundEvaluation {
  /** The care act during which the wound was evaluated. */
  interventionResourceId: string;
  observations: Observation[];
  /** The photos to add to and remove from the visit's documents. */
  documentToSave?: Document;
  documentToDelete?: Document;
}
