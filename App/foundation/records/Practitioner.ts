/*
 * Describes a person who gives care, as a care provider with an address plus personal and contact
 * data. The yup schema merges the schemas of both with `concat` and then adds the personal fields.
 */
import { string } from 'yup';

import { AvatarColor } from '#/foundation/codes/AvatarColor';
import { defaultStringSchema } from '#/foundation/schema/schemaBuilders';
import { addressValidation, type Address } from './Address';
import { careProviderValidation, type CareProvider } from './CareProvider';

export interface Practitioner extends CareProvider, Address {
  danteroPersonId?: string;
  lastName?: string;
  firstName?: string;
  title?: string;
  telephone?: string;
  cellphone?: string;
  fax?: string;
  email?: string;
  ssin?: string;
  /** The initials in the avatar. */
  trigram?: string;
  avatarColor?: AvatarColor;
  language?: string;
}

/**
 * The national number only gets the default text rule here, whereas a patient's goes through
 * `ssinSchema`. The avatar colour must be one of the `AvatarColor` values but may be missing,
 * because `oneOf` lets undefined pass.
 */
export const practitionerValidation = () =>
  careProviderValidation()
    .concat(addressValidation())
    .shape({
      danteroPersonId: defaultStringSchema(),
      lastName: defaultStringSchema(),
      firstName: defaultStringSchema(),
      title: defaultStringSchema(),
      telephone: defaultStringSchema(),
      cellphone: defaultStringSchema(),
      fax: defaultStringSchema(),
      email: defaultStringSchema(),
      ssin: defaultStringSchema(),
      trigram: defaultStringSchema(),
      avatarColor: string().oneOf(Object.values(AvatarColor)),
      language: defaultStringSchema(),
    });
