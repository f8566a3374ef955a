import type { TranslationKey } from '#/localisation/i18n';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { NihiiValidator } from './NihiiValidator';

export const NihiiFormatter = {
  /** Formats as "d/ddddd/dd/ddd"; a shorter number stops earlier. */
  format: (nihii?: string): string => {
    if (!nihii || !/^\d+$/.test(nihii)) {
      return '';
    }
    return [nihii.slice(0, 1), nihii.slice(1, 6), nihii.slice(6, 8), nihii.slice(8)].filter(Boolean).join('/');
  },
};

const { isValidNihiiWithSpecializationCode, equalsBaseNihii } = NihiiValidator;

export const NihiiUtil = {
  isValidNihiiWithSpecializationCode,

  format: (nihii?: string): string => (nihii?.length === 8 || nihii?.length === 11 ? NihiiFormatter.format(nihii) : ''),

  /** Returns the translation key of the error, or an empty text. The number must not belong to one of the `roles`. */
  validateNihii: (nihii?: string, roles: readonly PractitionerRole[] = []): TranslationKey | '' => {
    if (!nihii || !isValidNihiiWithSpecializationCode(nihii)) {
      return 'contactPersonFormScreen.riziv.error';
    }
    return roles.some(role => equalsBaseNihii(role.nihii, nihii)) ? 'contactPersonFormScreen.riziv.userNihii' : '';
  },
};
