import { useFormContext } from 'react-hook-form';
import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { selectAdditionalInterventionCodes } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import type { Intervention } from '#/foundation/records/Intervention';
import { getPressedStatus, markIntervention, type MarkedStatus } from './interventionStatuses';
import { useInterventions } from './useInterventions';
import { VisitWoundCareService } from './VisitWoundCareService';

const { EXECUTED, NOT_EXECUTED, PLANNED } = InterventionStatus;

const ANALYTICS_ACTIONS = {
  [EXECUTED]: AnalyticsActions.EXECUTED_INTERVENTION,
  [NOT_EXECUTED]: AnalyticsActions.NOT_EXECUTED_INTERVENTION,
  [PLANNED]: AnalyticsActions.PLANNED_INTERVENTION,
};

interface Options {
  /** The act may not be executed, and stays as it is. */
  onRefused: () => void;
  /**
   * Asks for what an act needs before it counts as given, such as its wound, and then goes on with the answer. When the
   * nurse turns back, it never does. Absent for an act that needs nothing more.
   */
  askFirst?: (goOn: (additions: Partial<Intervention>) => void) => void;
}

/** Gives what a press on an act's circles does. */
export const useMarkIntervention = (intervention: Intervention, { onRefused, askFirst }: Options) => {
  const { t } = useTranslation();
  const { getValues } = useFormContext();
  const { interventions, changeInterventions } = useInterventions();
  const supervisionConcepts = useAppSelector(selectAdditionalInterventionCodes);

  const suggestSupervision = () => {
    if (!VisitWoundCareService.canAddWoToeIntervention(intervention, interventions, supervisionConcepts)) {
      return;
    }
    const addSupervision = () =>
      changeInterventions(present =>
        VisitWoundCareService.addWoToeIntervention(intervention, present, supervisionConcepts, {
          executor: getValues('executor'),
        }),
      );
    showAlertWithButtons(t('task.addSupervisionOnWoundCareTitle'), t('task.addSupervisionOnWoundCareMessage'), [
      { text: t('no') },
      { text: t('yes'), onPress: addSupervision },
    ]);
  };

  const setStatus = (status: keyof typeof ANALYTICS_ACTIONS, additions?: Partial<Intervention>) => {
    changeInterventions(present => markIntervention(present, intervention, status, additions));
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT_DETAIL, ANALYTICS_ACTIONS[status]);
  };

  return (pressed: MarkedStatus, isBlocked: boolean) => {
    const status = getPressedStatus(intervention.status, pressed);
    if (status !== EXECUTED) {
      setStatus(status);
    } else if (isBlocked) {
      onRefused();
    } else if (askFirst) {
      askFirst(additions => setStatus(EXECUTED, additions));
    } else {
      setStatus(EXECUTED);
    }
    if (status === NOT_EXECUTED) {
      suggestSupervision();
    }
  };
};
