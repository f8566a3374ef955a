import { CarePlanCategory } from '#/foundation/codes/CarePlanCategory';
import type { Activity } from '#/foundation/records/Activity';
import type { CarePlan } from '#/foundation/records/CarePlan';
import { InterventionRequestUtil } from './InterventionRequestUtil';

export const CarePlanUtil = {
  /** Returns the treatments of the prescriptions, then the plan's own, which can be edited. */
  getTreatments: (carePlan?: CarePlan): Activity[] => [
    ...InterventionRequestUtil.getTreatments(carePlan?.interventionRequests),
    ...(carePlan?.activities ?? []).map(activity => ({ ...activity, editable: true })),
  ],

  isWoundCare: (carePlan?: CarePlan): boolean =>
    carePlan?.category === CarePlanCategory.WOUNDCARE && Boolean(carePlan.woundConditions?.length),
};
