/** An entry of a code system; its description comes in the language that was asked for. */
export interface ReferenceDataConcept {
  code: string;
  description: string;
}
