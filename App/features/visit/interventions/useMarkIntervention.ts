/*
 * Turns a press on one of an act's circles into a new status in the visit form and an analytics
 * event. The new status follows from the act's present status and the pressed circle. Only
 * execution has conditions: a blocked act is refused, and an act that still needs a wound waits
 * until the wound was saved.
 */
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import type { Intervention } from '#/foundation/records/Intervention';
import { getPressedStatus, markIntervention, type MarkedStatus } from './interventionStatuses';
import { useInterventions } from './useInterventions';
import { useWoundCareIntervention } from './useWoundCareIntervention';

const { EXECUTED, NOT_EXECUTED, PLANNED } = InterventionStatus;

const ANALYTICS_ACTIONS = {
  [EXECUTED]: AnalyticsActions.EXECUTED_INTERVENTION,
  [NOT_EXECUTED]: AnalyticsActions.NOT_EXECUTED_INTERVENTION,
  [PLANNED]: AnalyticsActions.PLANNED_INTERVENTION,
};

interface Options {
  /** Called when the act may not be executed. */
  onRefused: () => void;
}

/** Returns the press handler for the circles of an act. */
export const useMarkIntervention = (intervention: Intervention, { onRefused }: Options) => {
  const { changeInterventions } = useInterventions();
  const { needsWound, recordWound, suggestSupervision } = useWoundCareIntervention(intervention);

  const setStatus = (status: keyof typeof ANALYTICS_ACTIONS, additions?: Partial<Intervention>) => {
    // The additions go in together with the status, so an executed act isn't stored first without
    // its wound.
    changeInterventions(present => markIntervention(present, intervention, status, additions));
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT_DETAIL, ANALYTICS_ACTIONS[status]);
  };

  return (pressed: MarkedStatus, isBlocked: boolean) => {
    const status = getPressedStatus(intervention.status, pressed);
    // Blocking only concerns execution: with `isBlocked` set, another status is still stored.
    if (status !== EXECUTED) {
      setStatus(status);
    } else if (isBlocked) {
      onRefused();
    } else if (needsWound) {
      // The status is set in the callback. If she leaves the wound form without saving, the act
      // keeps its old status and no event is sent.
      recordWound(woundFields => setStatus(EXECUTED, woundFields));
    } else {
      setStatus(EXECUTED);
    }
    if (status === NOT_EXECUTED) {
      // The act is already marked at this point, and declining the offer leaves that mark as it
      // is.
      suggestSupervision();
    }
  };
};
