import equal from 'fast-deep-equal/es6';
import { contentOf } from '#/data/carePlan/createTreatmentChange';
import type { Activity } from '#/foundation/records/Activity';
import { TEXT_LIMIT } from '#/foundation/schema/schemaBuilders';
import { isNotBlank } from '#/foundation/util/TextUtil';

/**
 * The care plan and the acts show a medication's description only, so that must say what the nurse has changed. `former`
 * is the treatment as she opened it, undefined for a new one.
 */
export function describeMedication(treatment: Activity, former?: Activity): Activity {
  const { codeText, medicationRequest } = treatment;
  if (!medicationRequest || equal(contentOf(treatment), contentOf({ ...former, codeText }))) {
    return treatment;
  }
  const text = [medicationRequest.medicationName, medicationRequest.dosage].filter(isNotBlank).join(', ');
  // A dose that is cut off must not look complete.
  const description = text.length > TEXT_LIMIT ? `${text.slice(0, TEXT_LIMIT - 1)}…` : text;
  return { ...treatment, medicationRequest: { ...medicationRequest, description } };
}
