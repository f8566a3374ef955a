/** An entry of a code system; its description comes in the language that was asked for. */
export interface ReferenceDataConcept {
  code: string;
  description: string;
  properties?: {
    /** Of a relationship: "1" within the family, "0" outside it. */
    familyStatus?: string;
  };
}
