/** An entry of a code system, in the language of the request. */
export interface ReferenceDataConcept {
  code: string;
  description: string;
  properties?: {
    /** Only for relationships: "1" within the family, "0" outside it. */
    familyStatus?: string;
  };
}
