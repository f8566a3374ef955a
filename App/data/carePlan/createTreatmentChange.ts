import equal from 'fast-deep-equal/es6';
import type { Activity } from '#/foundation/records/Activity';
import { CarePlanAPI } from './CarePlanAPI';

/** The treatment was changed or deleted by someone else. */
export class TreatmentGone extends Error {}

interface Place {
  treatment: Activity;
  /** Among the plan's activities. */
  index: number;
}

/** What the nurse knows a treatment by; the rest is bookkeeping, which changes by itself. */
const contentOf = ({ codeText, medicationRequest }: Activity) => [
  codeText,
  medicationRequest?.medicationName || '',
  medicationRequest?.dosage || '',
  medicationRequest?.description || '',
];

const areSame = (a: readonly Activity[], b: readonly Activity[]) => equal(a.map(contentOf), b.map(contentOf));

/**
 * Treatments have no ids and a plan is written whole. So the plan is read anew before each change, and the treatment
 * found in it by what it says. `opened` is the treatment as the nurse first saw it; nothing for a new one.
 */
export function createTreatmentChange(patientResourceId: string, carePlanResourceId: string, opened?: Place) {
  let stored = opened;
  // What an earlier attempt has sent. When only its answer was lost, the plan is like that by now.
  let sent: { activities: Activity[]; place?: Place } | undefined;

  const findIndex = (activities: Activity[], { treatment, index }: Place): number => {
    const isStored = (activity?: Activity) => Boolean(activity && areSame([activity], [treatment]));
    return isStored(activities[index]) ? index : activities.findIndex(isStored);
  };

  /** Puts `replacement` in the treatment's place; without one, deletes it. */
  const change = async (replacement?: Activity): Promise<void> => {
    const plan = await CarePlanAPI.findById(patientResourceId, carePlanResourceId);
    const present = plan.activities ?? [];
    if (sent && areSame(present, sent.activities)) {
      stored = sent.place;
    }
    const index = stored ? findIndex(present, stored) : present.length;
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
