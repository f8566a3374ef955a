import { i18n } from '#/localisation/i18n';
import { TreatmentActivity } from '#/foundation/codes/TreatmentActivity';

/** Translates known activities. Texts entered by a nurse stay as they are. */
export const formatTreatment = (codeText: string): string => {
  const known = Object.values(TreatmentActivity).find(activity => activity === codeText.toLowerCase());
  return known ? i18n.t(`carePlanScreen.activity.${known}`) : codeText;
};
