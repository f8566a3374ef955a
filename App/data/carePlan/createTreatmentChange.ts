import equal from 'fast-deep-equal/es6';
import type { Activity } from '#/foundation/records/Activity';
import { CarePlanAPI } from './CarePlanAPI';

export class TreatmentGone extends Error {}

interface TreatmentPosition {
  treatment: Activity;
  /** The index in the plan's activities. */
  index: number;
}

/** The fields that identify a treatment; the server may change the others. */
export const contentOf = ({ codeText, medicationRequest }: Activity) => [
  codeText,
  medicationRequest?.medicationName || '',
  medicationRequest?.dosage || '',
  medicationRequest?.description || '',
];

const areSame = (a: readonly Activity[], b: readonly Activity[]) => equal(a.map(contentOf), b.map(contentOf));

/** Returns where the treatment stands by now, or -1. */
export const findTreatment = (activities: Activity[], { treatment, index }: TreatmentPosition): number => {
  const isStored = (activity?: Activity) => Boolean(activity && areSame([activity], [treatment]));
  return isStored(activities[index]) ? index : activities.findIndex(isStored);
};

/**
 * Treatments have no ids, and a care plan can only be saved as a whole. So each change first reads the plan again and
 * finds the treatment by its content. `opened` is the treatment as the nurse opened it, undefined for a new one.
 */
export function createTreatmentChange(
  patientResourceId: string,
  carePlanResourceId: string,
  opened?: TreatmentPosition,
) {
  let stored = opened;
  // The activities as the last attempt sent them. If the plan is equal to them, only the answer was lost.
  let sent: { activities: Activity[]; place?: TreatmentPosition } | undefined;

  /** Replaces the treatment, or deletes it when there is no `replacement`. */
  const change = async (replacement?: Activity): Promise<void> => {
    const plan = await CarePlanAPI.findById(patientResourceId, carePlanResourceId);
    const present = plan.activities ?? [];
    if (sent && areSame(present, sent.activities)) {
      stored = sent.place;
    }
    const index = stored ? findTreatment(present, stored) : present.length;
    if (index < 0) {
      throw new TreatmentGone('The treatment is not in the care plan any more');
    }
    const changed = replacement ? [replacement] : [];
    const activities = [...present.slice(0, index), ...changed, ...present.slice(index + 1)];
    sent = { activities, place: replacement && { treatment: replacement, index } };
    await CarePlanAPI.update(patientResourceId, { ...plan, activities });
  };

  return {
    save: (treatment: Activity) => change(treatment),
    remove: () => change(),
  };
}
