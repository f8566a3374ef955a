/** The parts of a right as the server writes them. */
export const AccessRightModel = {
  VISIT: 'VISIT',
  PRACTITIONER_ROLE: 'PRACTITIONERROLE',
  QUESTIONNAIRE: 'QUESTIONNAIRE',
  CARE_PLAN: 'CAREPLAN',
  JOURNAL: 'JOURNAL',
  MEDICAL_CONDITION: 'MEDICAL_CONDITION',
  ALLERGY_INTOLERANCE: 'ALLERGY_INTOLERANCE',
  OBSERVATION: 'OBSERVATION',
  PRESCRIPTION: 'PRESCRIPTION',
  PATIENT_NOTE: 'PATIENT_NOTE',
  PATIENT_DOCUMENT: 'PATIENT_DOCUMENT',
  NURSE_CONDITION: 'NURSE_CONDITION',
  WOUND_CONDITION: 'WOUND_CONDITION',
  MEETING: 'MEETING',
  GOAL: 'GOAL',
  RESULT: 'RESULT',
  PATIENT: 'PATIENT',
  RESIDENCE: 'RESIDENCE',
  RELATED_PERSON: 'RELATEDPERSON',
  CARE_TEAM_MEMBER: 'CARETEAMMEMBER',
  EHEALTH_CONSENT: 'EHEALTH_CONSENT',
  HUBS_TR: 'HUBS_THERAPEUTIC_LINK',
  FORFAIT: 'FORFAIT',
  REMINDER: 'REMINDER',
  MEDICATION_SCHEME: 'MEDICATION_SCHEME',
} as const;
/**
 * Built from the values, not the keys: 'PRACTITIONERROLE' fits this type, while
 * 'PRACTITIONER_ROLE' doesn't.
 */
export type AccessRightModel = (typeof AccessRightModel)[keyof typeof AccessRightModel];

/**
 * None of these values contains an underscore. `AccessRightUtil.transform` depends on that, as it
 * cuts at the last one: 'MEDICAL_CONDITION_READ' gives MEDICAL_CONDITION and READ.
 */
export const AccessRightOperation = {
  READ: 'READ',
  CREATE: 'CREATE',
  UPDATE: 'UPDATE',
  DELETE: 'DELETE',
  EXECUTE: 'EXECUTE',
  MERGE: 'MERGE',
  REVOKE: 'REVOKE',
} as const;
export type AccessRightOperation = (typeof AccessRightOperation)[keyof typeof AccessRightOperation];

/**
 * Both fields are plain strings, because parsing doesn't check them against the constants above.
 * An unknown right is kept, and simply matches no requirement that names another one.
 */
export interface AccessRight {
  model: string;
  operation: string;
}
