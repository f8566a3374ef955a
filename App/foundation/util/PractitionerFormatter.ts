import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import { NihiiUtil } from './NihiiUtil';

const formatName = (role?: PractitionerRole): string =>
  [role?.practitioner?.lastName, role?.practitioner?.firstName].filter(Boolean).join(' ');

export const PractitionerFormatter = {
  formatName,

  formatNameAndNihii: (role?: PractitionerRole): string => {
    const nihii = role?.practitioner?.nihii;
    return nihii ? `${formatName(role)}, ${NihiiUtil.format(nihii)}` : formatName(role);
  },
};
