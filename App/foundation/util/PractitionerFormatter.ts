/*
 * Joins the name and number of the practitioner in a role into one text, and drops empty parts
 * before joining, so that no loose space or comma is left.
 */
import type { Practitioner } from '#/foundation/records/Practitioner';
import { NihiiUtil } from './NihiiUtil';

interface Named {
  practitioner?: Pick<Practitioner, 'firstName' | 'lastName' | 'nihii'>;
}

const formatName = (role?: Named): string =>
  [role?.practitioner?.lastName, role?.practitioner?.firstName].filter(Boolean).join(' ');

export const PractitionerFormatter = {
  formatName,

  formatNameAndNihii: (role?: Named): string =>
    [formatName(role), NihiiUtil.format(role?.practitioner?.nihii)].filter(Boolean).join(', '),
};
