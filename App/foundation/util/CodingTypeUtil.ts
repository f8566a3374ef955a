import type { CodeableConcept } from '#/foundation/records/CodeableConcept';
import type { CodingType } from '#/foundation/records/CodingType';

export const CodingTypeUtil = {
  /** Converts an entry that was chosen from a list or typed. A typed one has no code. */
  convertToCodeableConcept(coding?: CodingType): CodeableConcept | undefined {
    if (!coding) {
      return undefined;
    }
    const { code, display = '', contains = [] } = coding;
    return {
      codeText: display,
      ...(code && {
        code: [{ ...coding, userSelected: true }, ...contains.map(child => ({ ...child, userSelected: false }))],
      }),
    };
  },
};
