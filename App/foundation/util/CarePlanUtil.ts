import { CarePlanCategory } from '#/foundation/codes/CarePlanCategory';
import type { Activity } from '#/foundation/records/Activity';
import type { CarePlan } from '#/foundation/records/CarePlan';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { InterventionRequestUtil } from './InterventionRequestUtil';

export const CarePlanUtil = {
  /**
   * Returns the treatments of the prescriptions, then the plan's own, which can be edited. `request` is the prescription
   * of the care act beside which they stand.
   */
  getTreatments: (carePlan?: CarePlan, request?: InterventionRequest): Activity[] => [
    ...(carePlan && request
      ? InterventionRequestUtil.getTreatmentsOfAct(carePlan.interventionRequests, request)
      : InterventionRequestUtil.getTreatments(carePlan?.interventionRequests)),
    ...(carePlan?.activities ?? []).map(activity => ({ ...activity, editable: true })),
  ],

  isWoundCare: (carePlan?: CarePlan): boolean =>
    carePlan?.category === CarePlanCategory.WOUNDCARE && Boolean(carePlan.woundConditions?.length),
};
