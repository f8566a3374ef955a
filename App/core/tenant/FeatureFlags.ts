/** What a tenant can switch on. */
export const FeatureFlags = {
  COVID: 'nurse.ui.visit.eidnotrequired',
  SCREENSHOTS_ALLOWED: 'nurse.ui.screenshots_allowed',
  MERGE_VISIT: 'nurse.visit.merge',
  DISABLE_APM: 'nurse.apm.rum.disabled',
  PATIENT_PERMISSIONS: 'nurse.voruvezoz.check',
  CARE_ASSISTANTS: 'nurse.enableCareAssistant',
  HANDOVER_SUMMARY: 'visitra.handoverSummary',
  REMINDERS: 'visitra.reminder',
  VISIT_NEW_VALIDATION_FLOW: 'visitra.selectVisitNewValidationFlow',
  PRESCRIPTION_PROPOSALS: 'visitra.prescriptionProposal',
  MEDICATION_SCHEME: 'visitra.medicationScheme',
} as const;
/**
 * The union of the flag strings above, such as 'visitra.reminder', so that a selector can't be
 * built for a misspelt flag. Lists from the server are plain `string[]` and may hold others.
 */
export type FeatureFlags = (typeof FeatureFlags)[keyof typeof FeatureFlags];
