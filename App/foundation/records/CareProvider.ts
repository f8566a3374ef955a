import { string } from 'yup';

import { domainBaseTypeValidation, type DomainBaseType } from './DomainBaseType';

/** The head of practitioners, organisations and practitioner roles. */
export interface CareProvider extends DomainBaseType {
  actorId?: string;
  nihii?: string;
}

export const careProviderValidation = () => domainBaseTypeValidation().shape({ actorId: string(), nihii: string() });
