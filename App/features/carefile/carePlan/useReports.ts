import { useRef } from 'react';
import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { describeFailure } from '#/core/http/transportErrors';
import { DocumentAPI } from '#/data/document/DocumentAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage, showInfoMessage } from '#/foundation/feedback/messages';
import type { CarePlan } from '#/foundation/records/CarePlan';

interface Report {
  generate: (patientResourceId: string, woundConditionResourceId: string) => Promise<void>;
  event: AnalyticsActions;
  errorKey: ErrorMessageKey;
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

/** Asks the server for a report about a care plan's wound; one request of each kind at a time. */
export const useReports = (patientResourceId: string) => {
  const { t } = useTranslation();
  const running = useRef(new Set<Report>());

  const create = async (report: Report, { woundConditions = [] }: CarePlan) => {
    const woundConditionResourceId = woundConditions[0]?.resourceId;
    if (running.current.has(report) || !woundConditionResourceId) {
      return;
    }
    running.current.add(report);
    try {
      await report.generate(patientResourceId, woundConditionResourceId);
      MatomoTracker.trackEvent(AnalyticsCategories.CARE_PLAN, report.event);
      showInfoMessage(
        t(`carePlanScreen.carePlanDetail.${report.text}.title`),
        t(`carePlanScreen.carePlanDetail.${report.text}.success`),
      );
    } catch (failure) {
      console.error('[useReports] No report created', describeFailure(failure));
      showErrorResponseMessage(report.errorKey, failure);
    }
    running.current.delete(report);
  };

  return {
    createWoundCareReport: (carePlan: CarePlan) => void create(WOUND_CARE, carePlan),
    createReferenceNurseVisitReport: (carePlan: CarePlan) => void create(REFERENCE_NURSE_VISIT, carePlan),
  };
};
