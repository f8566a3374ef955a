import type { Intervention } from '../App/foundation/records/Intervention.ts';
import type { Call } from './Call.ts';
import { INTERVENTION_REQUESTS } from './kinds.ts';
import { localConcept } from './seed/interventions.ts';
import type { Texts } from './Texts.ts';

const NO_PRESCRIPTION: Texts = {
  nl: 'Voor deze zorg is een voorschrift nodig.',
  fr: 'Une prescription est nécessaire pour ce soin.',
  en: 'This care needs a prescription.',
};
const OUTSIDE_PERIOD: Texts = {
  nl: 'Het voorschrift is op deze datum niet geldig.',
  fr: "La prescription n'est pas valable à cette date.",
  en: "The prescription isn't valid on this date.",
};
const CLOSED_TO_ASSISTANT: Texts = {
  nl: 'Een zorgkundige mag deze zorg niet uitvoeren.',
  fr: 'Un aide-soignant ne peut pas effectuer ce soin.',
  en: 'A care assistant may not give this care.',
};

/** Returns the reasons against carrying out an intervention on that date, for this nurse. */
export function interventionErrors(call: Call, date: string, intervention: Intervention) {
  const concept = localConcept(intervention.code, call.language);
  const { prescriptionResourceId, prescriptionInfo, interventionRequest } = intervention;
  const request = call.store.find(
    INTERVENTION_REQUESTS,
    intervention.interventionRequestResourceId ?? interventionRequest?.resourceId,
  );
  const { startDate = date, endDate = date } = request ?? {};
  const type = call.person.profile.careAssistantType;
  const isClosed =
    (type === 'TYPE_1' && concept.allowedToBeExecutedByCareAssistantType1 === false) ||
    (type === 'TYPE_2' && concept.allowedToBeExecutedByCareAssistantType2 === false);
  const lacksPrescription =
    concept.prescriptionRequired && !request && !prescriptionResourceId && !prescriptionInfo?.subType;

  return [
    lacksPrescription && { level: 'WARNING', message: NO_PRESCRIPTION[call.language] },
    (date < startDate || date > endDate) && { level: 'WARNING', message: OUTSIDE_PERIOD[call.language] },
    isClosed && { level: 'ERROR', message: CLOSED_TO_ASSISTANT[call.language] },
  ].filter(error => error !== false && error !== undefined);
}
