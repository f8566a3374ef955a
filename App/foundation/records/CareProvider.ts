import { string } from 'yup';

import { domainBaseTypeValidation, type DomainBaseType } from './DomainBaseType';

/** The fields that practitioners, organisations and practitioner roles share. */
export interface CareProvider extends DomainBaseType {
  actorId?: string;
  nihii?: string;
}

export const careProviderValidation = () => domainBaseTypeValidation().shape({ actorId: string(), nihii: string() });
