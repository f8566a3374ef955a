import { useFormContext, useWatch } from 'react-hook-form';

import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import type { Intervention } from '#/foundation/records/Intervention';
import { useWoundEvaluations } from '#/features/visit/woundEvaluation/useWoundEvaluations';

/** The care that is given to a wound after all, in place of an act that was only to look at it. */
const findSuccessor = (interventions: Intervention[], { woundConditionResourceId }: Intervention) =>
  interventions.find(
    other =>
      Boolean(woundConditionResourceId) &&
      other.woundConditionResourceId === woundConditionResourceId &&
      other.status === InterventionStatus.EXECUTED,
  );

/** The care acts of the visit form around the caller. */
export const useInterventions = () => {
  const { getValues, setValue } = useFormContext();
  const { moveWoundEvaluation } = useWoundEvaluations();
  const interventions = (useWatch({ name: 'interventions' }) ?? []) as Intervention[];
  return {
    interventions,
    /**
     * Works on what the form holds at that moment: a question may have been open meanwhile. What was found on a wound
     * stays in the visit when its act leaves the list.
     */
    changeInterventions: (change: (present: Intervention[]) => Intervention[]) => {
      const present = (getValues('interventions') ?? []) as Intervention[];
      const changed = change(present);
      setValue('interventions', changed, { shouldDirty: true });
      for (const act of present) {
        const isGone = !changed.some(({ resourceId }) => resourceId === act.resourceId);
        const successor = isGone && findSuccessor(changed, act);
        if (successor && act.resourceId && successor.resourceId) {
          moveWoundEvaluation(act.resourceId, successor.resourceId);
        }
      }
    },
  };
};
