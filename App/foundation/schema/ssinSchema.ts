import { string } from 'yup';

import { i18n } from '#/localisation/i18n';
import { SsinUtil } from '#/foundation/util/SsinUtil';
import { isBlank } from '#/foundation/util/TextUtil';

/** A valid national number, or none. */
export const ssinSchema = () =>
  string().test(
    'validSsin',
    i18n.t('createPatientForm.SSIN.invalidError'),
    ssin => isBlank(ssin) || SsinUtil.isValidSSIN(ssin),
  );
