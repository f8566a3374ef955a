type ObservationValueType = 'INTEGER' | 'FLOAT' | 'TEXT' | 'SELECT';

export interface ObservationPossibleValue {
  code: string;
  description: string;
}

/** An entry of the server's template for a set of observations. */
export interface ObservationSetEntry {
  code: string;
  description: string;
  shortDescription?: string;
  unit?: string;
  valueType?: ObservationValueType;
  /** The app calculates the value, so its field is read-only. */
  calculated?: boolean;
  possibleValues?: ObservationPossibleValue[];
  /** Set when the nurse can add a free text to the value, in `valueString`. */
  specificationType?: string;
  order: number;
}
