import type { Activity } from '#/foundation/records/Activity';
import { TEXT_LIMIT } from '#/foundation/schema/schemaBuilders';
import { isNotBlank, withoutNeedlessBlanks } from '#/foundation/util/TextUtil';

/**
 * The care plan and the acts show a medication's description only, so that must say what the nurse has changed. `former`
 * is the treatment as she opened it, undefined for a new one.
 */
export function describeMedication(treatment: Activity, former?: Activity): Activity {
  const { medicationRequest } = treatment;
  if (!medicationRequest?.medicationName) {
    return treatment;
  }
  const { medicationName, dosage, description: known } = medicationRequest;
  const hasSameDosage = withoutNeedlessBlanks(dosage) === withoutNeedlessBlanks(former?.medicationRequest?.dosage);
  // A medication that was chosen in the form has only its name there.
  if (hasSameDosage && known !== medicationName) {
    return treatment;
  }
  const text = [medicationName, dosage].filter(isNotBlank).join(', ');
  // A dose that is cut off must not look complete.
  const description = text.length > TEXT_LIMIT ? `${text.slice(0, TEXT_LIMIT - 1)}…` : text;
  return { ...treatment, medicationRequest: { ...medicationRequest, description } };
}
