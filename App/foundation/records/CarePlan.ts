/*
 * Holds a care plan together with whole records of its problems, wounds, goals and care, not just
 * their ids. Those lists and the dates are optional, so code that reads them must cope with
 * `undefined` as well as with an empty list.
 */
import type { CarePlanCategory } from '#/foundation/codes/CarePlanCategory';
import type { CarePlanStatus } from '#/foundation/codes/CarePlanStatus';
import type { Activity } from './Activity';
import type { Goal } from './Goal';
import type { InterventionRequest } from './InterventionRequest';
import type { NurseCondition } from './NurseCondition';
import type { WoundCondition } from './WoundCondition';

export interface CarePlan {
  resourceId: string;
  version?: number;
  title?: string;
  /** An archived plan can only be read. */
  status: CarePlanStatus;
  category: CarePlanCategory;
  startDate?: string;
  endDate?: string;
  numberOfDaysWithInterventions?: number;
  numberOfInterventions?: number;
  /**
   * Each request can carry activities of its own, apart from those of the plan.
   */
  interventionRequests?: InterventionRequest[];
  nurseConditions?: NurseCondition[];
  woundConditions?: WoundCondition[];
  goals?: Goal[];
  /** Treatments that aren't part of an intervention request. */
  activities?: Activity[];
}
