import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Visit } from '#/foundation/records/Visit';
import { DateUtil } from '#/foundation/util/DateUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';

/** After the day of the visit, the nurse first has to give a reason. */
const findScreen = (visit: Visit) =>
  VisitUtil.isVisitExecuted(visit) && !DateUtil.isToday(visit.date) ? Screens.IDENTIFICATION : Screens.EID;

const open = (visit: Visit, screen: ReturnType<typeof findScreen>) =>
  NavigationService.navigate(Screens.IDENTITY_VALIDATION_STACK_NAVIGATOR, { screen, params: { visit } });

/** Opens the screens that check the patient's identity. They return to the visit with the result. */
export const VisitIdentityValidator = {
  start(visit: Visit) {
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT, AnalyticsActions.READ_EID);
    if (DateUtil.isDateInFuture(visit.date)) {
      showErrorMessage({ errorKey: ErrorMessageKey.READ_EID_FUTURE });
    } else {
      open(visit, findScreen(visit));
    }
  },

  /** Replaces an earlier validation. */
  adapt(visit: Visit) {
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT, AnalyticsActions.ADAPT_CARD_READING);
    open(visit, findScreen(visit));
  },

  readCard: (visit: Visit) => open(visit, Screens.EID),
};
