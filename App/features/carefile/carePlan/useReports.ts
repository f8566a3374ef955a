/*
 * Creates one of two reports for a care plan and tells the nurse how it went. The two `Report`
 * constants hold what differs, and `create` takes the same steps for both: find the wound, call
 * the server, count the event and show a message. The returned functions run this inside
 * `whileSaving` and give the caller no promise to wait for.
 */
import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { describeFailure } from '#/core/http/transportErrors';
import { DocumentAPI } from '#/data/document/DocumentAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage, showInfoMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import type { CarePlan } from '#/foundation/records/CarePlan';

/**
 * A further report needs a constant of this type, a returned function and its translation texts;
 * `create` can stay as it is.
 */
interface Report {
  generate: (patientResourceId: string, woundConditionResourceId: string) => Promise<void>;
  event: AnalyticsActions;
  errorKey: ErrorMessageKey;
  /**
   * Becomes part of the translation keys: 'woundCareReport' leads to
   * `carePlanScreen.carePlanDetail.woundCareReport.title` and to the `.success` text beside it.
   */
  text: 'woundCareReport' | 'referenceNurseVisitReport';
}

const WOUND_CARE: Report = {
  generate: DocumentAPI.generateWoundCareReport,
  event: AnalyticsActions.CREATE_WOUNDCARE_REPORT,
  errorKey: ErrorMessageKey.CREATE_WOUNDCARE_REPORT,
  text: 'woundCareReport',
};
const REFERENCE_NURSE_VISIT: Report = {
  generate: DocumentAPI.generateReferenceNurseVisitReport,
  event: AnalyticsActions.CREATE_REEFERENCE_NURSE_VISIT_REPORT,
  errorKey: ErrorMessageKey.CREATE_REFERENCE_NURSE_VISIT_REPORT,
  text: 'referenceNurseVisitReport',
};

/** Asks the server for a report about a care plan's wound. */
export const useReports = (patientResourceId: string) => {
  const { t } = useTranslation();

  const create = async (report: Report, { woundConditions = [] }: CarePlan) => {
    // Only the first wound condition is used, however many the plan has. If there is none, or it
    // has no ID, no request is sent.
    const woundConditionResourceId = woundConditions[0]?.resourceId;
    if (!woundConditionResourceId) {
      return;
    }
    try {
      await report.generate(patientResourceId, woundConditionResourceId);
      // Comes after the awaited call, so a request that fails isn't counted.
      MatomoTracker.trackEvent(AnalyticsCategories.CARE_PLAN, report.event);
      showInfoMessage(
        t(`carePlanScreen.carePlanDetail.${report.text}.title`),
        t(`carePlanScreen.carePlanDetail.${report.text}.success`),
      );
    } catch (failure) {
      console.error('[useReports] No report created', describeFailure(failure));
      showErrorResponseMessage(report.errorKey, failure);
    }
  };

  return {
    // `create` catches a failed request itself, so the promise is dropped with `void`.
    createWoundCareReport: (carePlan: CarePlan) => void whileSaving(() => create(WOUND_CARE, carePlan)),
    createReferenceNurseVisitReport: (carePlan: CarePlan) =>
      void whileSaving(() => create(REFERENCE_NURSE_VISIT, carePlan)),
  };
};
