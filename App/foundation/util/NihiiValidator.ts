/**
 * Checks the form and check digits of a NIHII number and splits it into a base of eight digits and
 * an optional specialisation. The validity checks and the comparison all go through the same
 * split, which returns undefined for a number that fails.
 */
interface SplitNihii {
  baseNihii: string;
  specializationCode?: string;
}

// Newer numbers have check digits with another modulus.
const MODULI = [97, 89, 83, 79];

const WITH_CODE = /^(\d{11}|\d\/\d{5}\/\d{2}\/\d{3})$/;
const WITH_OR_WITHOUT_CODE = /^(\d{8}|\d{11}|\d\/\d{5}\/\d{2}(\/\d{3})?)$/;

const splitNihii = (isCodeRequired: boolean, nihii?: string): SplitNihii | undefined => {
  if (!nihii || !(isCodeRequired ? WITH_CODE : WITH_OR_WITHOUT_CODE).test(nihii)) {
    return undefined;
  }

  const digits = nihii.replaceAll('/', '');
  const provider = Number(digits.slice(0, 6));
  const checkDigits = Number(digits.slice(6, 8));
  // For 499001 the remainder by 97 is 33, so 64 passes; by 79 it is 37, so 42 passes too. The
  // difference is at least 1, so 00 fails.
  if (!MODULI.some(modulus => checkDigits === modulus - (provider % modulus))) {
    return undefined;
  }

  return { baseNihii: digits.slice(0, 8), specializationCode: digits.slice(8) || undefined };
};

const asBaseNihii = (nihii?: string) => splitNihii(false, nihii)?.baseNihii;

/** NIHII numbers have six digits, two check digits and, in the long form, three digits for the specialisation. */
export const NihiiValidator = {
  splitNihii,
  asBaseNihii,

  isValidNihii: (nihii?: string): boolean => !nihii || splitNihii(false, nihii) !== undefined,

  isValidNihiiWithSpecializationCode: (nihii?: string): boolean => !nihii || splitNihii(true, nihii) !== undefined,

  // Two invalid or missing numbers are not equal, although both bases are undefined.
  equalsBaseNihii: (nihii?: string, other?: string): boolean => {
    const base = asBaseNihii(nihii);
    return base !== undefined && base === asBaseNihii(other);
  },
};
