/*
 * Builds the read, create and update routes for a patient's wound conditions; before storage, the
 * care plan a wound names is checked and the wound passes through careItem.
 */
import { careItem } from '../careItem.ts';
import { CARE_PLANS, WOUND_CONDITIONS } from '../kinds.ts';
import { resourceRoutes } from '../resourceRoutes.ts';

export const woundConditionRoutes = resourceRoutes({
  path: '/api/patient/:patient/woundCondition',
  kind: WOUND_CONDITIONS,
  read: { right: 'MEDICAL_CONDITION READ' },
  create: { right: 'WOUND_CONDITION CREATE', key: true },
  update: { right: 'WOUND_CONDITION UPDATE', ifMatch: true },
  prepare: (wound, call) => {
    call.checkOwn(CARE_PLANS, wound.carePlanResourceId);
    return careItem(wound, call);
  },
});
