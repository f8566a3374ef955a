export type ObservationValueType = 'INTEGER' | 'FLOAT' | 'TEXT' | 'SELECT';

export interface ObservationPossibleValue {
  code: string;
  description: string;
}

/** An entry of the server's template for a set of observations: what is asked, and how it is answered. */
export interface ObservationSetEntry {
  code: string;
  description: string;
  shortDescription?: string;
  unit?: string;
  valueType?: ObservationValueType;
  /** Computed by the app, so nobody types it. */
  calculated?: boolean;
  possibleValues?: ObservationPossibleValue[];
  /** Present when a free text may go with the value, in `valueString`. */
  specificationType?: string;
  order: number;
}
