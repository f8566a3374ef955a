import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import type { Intervention } from '#/foundation/records/Intervention';
import { WO_TOE_COM, WO_TOE_EEN, type InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { Visit } from '#/foundation/records/Visit';
import { Transformer } from '#/foundation/util/Transformer';
import { VisitUtil } from '#/foundation/util/VisitUtil';

/** The reference data of the supervision acts, by code. */
type SupervisionConcepts = Record<string, InterventionConcept>;

const SIMPLE_WOUND_CARE = 'WO_EENVOUD';

/** Whether an act is the supervision of the wound that `woundCare` treats. A care plan can have several wounds. */
const isLinkedWoToeIntervention = (
  { code, carePlanResourceId, woundConditionResourceId }: Intervention,
  woundCare: Pick<Intervention, 'carePlanResourceId' | 'woundConditionResourceId'>,
): boolean =>
  [WO_TOE_EEN, WO_TOE_COM].includes(code.code) &&
  carePlanResourceId === woundCare.carePlanResourceId &&
  // A wound that isn't recorded yet can be any of the plan.
  (!woundConditionResourceId ||
    !woundCare.woundConditionResourceId ||
    woundConditionResourceId === woundCare.woundConditionResourceId);

const findSupervisionConcept = ({ code }: Intervention, concepts: SupervisionConcepts) =>
  VisitUtil.isWoundCareInterventionWithWoToePossibility(code)
    ? concepts[code.code.startsWith(SIMPLE_WOUND_CARE) ? WO_TOE_EEN : WO_TOE_COM]
    : undefined;

/** Supervision ("WO_TOE") is recorded in place of wound care that wasn't given: each wound has one or the other. */
export const VisitWoundCareService = {
  isLinkedWoToeIntervention,

  canAddWoToeIntervention: (
    woundCare: Intervention,
    interventions: Intervention[],
    concepts: SupervisionConcepts,
  ): boolean =>
    Boolean(woundCare.carePlanResourceId && findSupervisionConcept(woundCare, concepts)) &&
    !interventions.some(intervention => isLinkedWoToeIntervention(intervention, woundCare)),

  /** Returns the list with an executed supervision right after the wound care. */
  addWoToeIntervention: (
    woundCare: Intervention,
    interventions: Intervention[],
    concepts: SupervisionConcepts,
    visit: Pick<Visit, 'executor'>,
  ): Intervention[] => {
    const concept = findSupervisionConcept(woundCare, concepts);
    if (!concept) {
      return interventions;
    }
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT_DETAIL, AnalyticsActions.ADD_WO_TOE);
    const supervision = Transformer.transformIntervention(
      concept,
      visit,
      woundCare.woundConditionResourceId,
      woundCare.woundConditionDescription,
      woundCare.carePlanResourceId,
      InterventionStatus.EXECUTED,
    );
    const position = interventions.findIndex(({ resourceId }) => resourceId === woundCare.resourceId) + 1;
    return interventions.toSpliced(position, 0, supervision);
  },

  /** Returns the list without the supervision that replaced this wound care, if there is one. */
  removeWoToeIntervention: (woundCare: Intervention, interventions: Intervention[]): Intervention[] => {
    if (!woundCare.carePlanResourceId || !VisitUtil.isWoundCareIntervention(woundCare.code)) {
      return interventions;
    }
    const others = interventions.filter(intervention => !isLinkedWoToeIntervention(intervention, woundCare));
    if (others.length === interventions.length) {
      return interventions;
    }
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT_DETAIL, AnalyticsActions.REMOVED_WO_TOE);
    return others;
  },
};
