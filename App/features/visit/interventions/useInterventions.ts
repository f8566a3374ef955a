import { useFormContext, useWatch } from 'react-hook-form';

import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import type { Intervention } from '#/foundation/records/Intervention';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { useWoundEvaluations } from '#/features/visit/woundEvaluation/useWoundEvaluations';

/** Finds the act that replaces a removed supervision: the executed care of the same wound. */
const findReplacement = (interventions: Intervention[], { woundConditionResourceId }: Intervention) =>
  interventions.find(
    other =>
      Boolean(woundConditionResourceId) &&
      other.woundConditionResourceId === woundConditionResourceId &&
      VisitUtil.isWoundCareIntervention(other.code, true) &&
      other.status === InterventionStatus.EXECUTED,
  );

/** The care acts of the visit form. Must be used inside that form. */
export const useInterventions = () => {
  const { getValues, setValue } = useFormContext();
  const { moveWoundEvaluation } = useWoundEvaluations();
  const interventions = (useWatch({ name: 'interventions' }) ?? []) as Intervention[];
  return {
    interventions,
    /**
     * `change` gets the form's current acts, which may be newer than the rendered ones when a dialog was open. When it
     * removes an act, the wound evaluation moves to the act that replaces it.
     */
    changeInterventions: (change: (present: Intervention[]) => Intervention[]) => {
      const present = (getValues('interventions') ?? []) as Intervention[];
      const changed = change(present);
      setValue('interventions', changed, { shouldDirty: true });
      for (const act of present) {
        const isGone = !changed.some(({ resourceId }) => resourceId === act.resourceId);
        const replacement = isGone && findReplacement(changed, act);
        if (replacement && act.resourceId && replacement.resourceId) {
          moveWoundEvaluation(act.resourceId, replacement.resourceId);
        }
      }
    },
  };
};
