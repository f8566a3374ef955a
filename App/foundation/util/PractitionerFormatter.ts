import type { Practitioner } from '#/foundation/records/Practitioner';
import { NihiiUtil } from './NihiiUtil';

interface Named {
  practitioner?: Pick<Practitioner, 'firstName' | 'lastName' | 'nihii'>;
}

const formatName = (role?: Named): string =>
  [role?.practitioner?.lastName, role?.practitioner?.firstName].filter(Boolean).join(' ');

export const PractitionerFormatter = {
  formatName,

  formatNameAndNihii: (role?: Named): string => {
    const nihii = role?.practitioner?.nihii;
    return nihii ? `${formatName(role)}, ${NihiiUtil.format(nihii)}` : formatName(role);
  },
};
