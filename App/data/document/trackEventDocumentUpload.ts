/*
 * Turns the result of a document's upload and its type into one analytics event. Two tables give
 * the action for success and for failure, and a type without an entry falls back to a general one.
 */
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { DocumentType } from '#/foundation/codes/DocumentType';

const SUCCEEDED: Partial<Record<DocumentType, AnalyticsActions>> = {
  [DocumentType.NURSE_PRESCRIPTION_PHOTO]: AnalyticsActions.DOCUMENT_PRESCRIPTION_SUCCESS,
  [DocumentType.NURSE_OTHER]: AnalyticsActions.DOCUMENT_OTHER_SUCCESS,
  [DocumentType.NURSE_WOUND_EVALUATION]: AnalyticsActions.DOCUMENT_WOUND_SUCCESS,
  [DocumentType.NURSE_ANAMNESIS]: AnalyticsActions.DOCUMENT_ANAMNESIS_SUCCESS,
};

/**
 * NURSE_OTHER needs no entry here: the fallback for failures is already DOCUMENT_OTHER_FAILED,
 * while for successes it is DOCUMENT_SUCCESS.
 */
const FAILED: Partial<Record<DocumentType, AnalyticsActions>> = {
  [DocumentType.NURSE_PRESCRIPTION_PHOTO]: AnalyticsActions.DOCUMENT_PRESCRIPTION_FAILED,
  [DocumentType.NURSE_WOUND_EVALUATION]: AnalyticsActions.DOCUMENT_WOUND_FAILED,
  [DocumentType.NURSE_ANAMNESIS]: AnalyticsActions.DOCUMENT_ANAMNESIS_FAILED,
};

/** The document's type is sent as the event's name, because several types share an action. */
export function trackEventDocumentUpload(succeeded: boolean, type: DocumentType): void {
  const action = succeeded
    ? (SUCCEEDED[type] ?? AnalyticsActions.DOCUMENT_SUCCESS)
    : (FAILED[type] ?? AnalyticsActions.DOCUMENT_OTHER_FAILED);
  MatomoTracker.trackEvent(AnalyticsCategories.DOCUMENT, action, type);
}
