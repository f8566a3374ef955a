/*
 * Reads the tenant's name and flags from the store. The flag selectors are made by `selectFlag`,
 * which binds one flag string to a function of the state, so they share one rule for a missing or
 * malformed list.
 */
import type { RootState } from '#/core/store/RootState';
import { FeatureFlags } from './FeatureFlags';

/**
 * Gives false, not undefined, when there is no list. An object such as `{ covid: true }` also
 * gives false.
 */
const selectFlag =
  (flag: FeatureFlags) =>
  ({ tenantInfo: { featureFlags } }: RootState): boolean =>
    Array.isArray(featureFlags) && featureFlags.includes(flag);

export const selectTenantName = (state: RootState) => state.tenantInfo.tenantName;
export const selectCovidFeatureFlag = selectFlag(FeatureFlags.COVID);
export const selectScreenshotFeatureFlag = selectFlag(FeatureFlags.SCREENSHOTS_ALLOWED);
export const selectApmDisabledFeatureFlag = selectFlag(FeatureFlags.DISABLE_APM);
export const selectPatientPermissionsFeatureFlag = selectFlag(FeatureFlags.PATIENT_PERMISSIONS);
export const selectCareAssistantsFeatureFlag = selectFlag(FeatureFlags.CARE_ASSISTANTS);
export const selectHandoverSummaryFeatureFlag = selectFlag(FeatureFlags.HANDOVER_SUMMARY);
export const selectReminderFeatureFlag = selectFlag(FeatureFlags.REMINDERS);
export const selectVisitNewValidationFlow = selectFlag(FeatureFlags.VISIT_NEW_VALIDATION_FLOW);
export const selectHasPrescriptionProposalFeatureFlag = selectFlag(FeatureFlags.PRESCRIPTION_PROPOSALS);
export const selectMedicationSchemeFeatureFlag = selectFlag(FeatureFlags.MEDICATION_SCHEME);
