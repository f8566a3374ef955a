/*
 * Reads, registers and revokes a patient's eHealth consent. Both changes post the support card
 * number through `change`, which also supplies a way to read the consent again and see whether the
 * change took effect.
 */
import { getApi } from '#/core/http/clients';
import { readIfAny } from '#/core/http/foreignAnswers';
import { readOutcome, writeOnline } from '#/core/http/writeOnline';
import { ConsentStatus } from '#/foundation/codes/ConsentStatus';
import { RequestMethod } from '#/foundation/codes/RequestMethod';

export interface InformedConsent {
  status: ConsentStatus;
  signDate?: string;
}

const path = (patientResourceId: string) => `/patient/${encodeURIComponent(patientResourceId)}/ehealth-consent`;

const change = (action: 'create' | 'revoke', patientResourceId: string, supportCardNumber: string) => {
  const url = `${path(patientResourceId)}/${action}`;
  const body = { supportCardNumber };
  return writeOnline({ method: RequestMethod.POST, url, body }, readIfAny<InformedConsent>, {
    async findStored() {
      // `InformedConsentAPI` is declared further down. That works because this line only runs when
      // a change is checked, after the module has loaded.
      const consent = await InformedConsentAPI.find(patientResourceId);
      const wanted = action === 'create' ? ConsentStatus.GIVEN : ConsentStatus.REVOKED;
      // Another status, or no consent at all, doesn't confirm the change: a revocation isn't
      // proved by a consent that is still `GIVEN`.
      return consent?.status === wanted ? consent : undefined;
    },
  });
};

/** `register` and `revoke` return the new consent. */
export const InformedConsentAPI = {
  async find(patientResourceId: string, signal?: AbortSignal): Promise<InformedConsent | undefined> {
    const { data } = await readOutcome(path(patientResourceId), url =>
      getApi().get<InformedConsent | ''>(url, { signal }),
    );
    // An empty answer arrives as `''` and becomes undefined, so callers have one value for "no
    // consent".
    return data || undefined;
  },
  register: (patientResourceId: string, cardNumber: string) => change('create', patientResourceId, cardNumber),
  revoke: (patientResourceId: string, cardNumber: string) => change('revoke', patientResourceId, cardNumber),
};
