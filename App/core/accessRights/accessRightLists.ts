/*
 * Names the rights that parts of the app require, as lists to pass to `AccessRightUtil.hasAccess`
 * or as the `checkList` of a restricted item. A list doesn't say whether all of its rights are
 * needed or just one: the caller chooses with 'AND' or 'OR', and 'AND' is the default. The arrays
 * are shared by everything that imports them, so combine them by spreading into a new array;
 * adding to one in place would change the requirement everywhere.
 */
import { AccessRightModel as Model, AccessRightOperation as Operation, type AccessRight } from './AccessRight';

/**
 * The parameter types make the compiler reject a misspelt model or operation, which `AccessRight`
 * itself would accept as a string.
 */
const right = (model: Model, operation: Operation): AccessRight => ({ model, operation });

export const DISPLAY_WORKLIST = [right(Model.VISIT, Operation.READ)];
/**
 * No operation implies another: a user who holds just 'VISIT_UPDATE' is refused here, since model
 * and operation must both be equal.
 */
export const CREATE_VISIT = [right(Model.VISIT, Operation.CREATE)];
export const UPDATE_VISIT = [right(Model.VISIT, Operation.UPDATE)];
export const DELETE_VISIT = [right(Model.VISIT, Operation.DELETE)];
export const EXECUTE_VISIT = [right(Model.VISIT, Operation.EXECUTE)];
export const MERGE_VISIT = [right(Model.VISIT, Operation.MERGE)];
/**
 * Met by 'PRACTITIONERROLE_READ': the server's value has no underscore between the two words,
 * unlike the key.
 */
export const DISPLAY_COLLEAGUE = [right(Model.PRACTITIONER_ROLE, Operation.READ)];
/**
 * With the default 'AND' a user needs all six rights; a caller that wants to show the file for any
 * one of them must pass 'OR'.
 */
export const DISPLAY_CARE_FILE = [
  right(Model.QUESTIONNAIRE, Operation.READ),
  right(Model.CARE_PLAN, Operation.READ),
  right(Model.JOURNAL, Operation.READ),
  right(Model.MEDICAL_CONDITION, Operation.READ),
  right(Model.ALLERGY_INTOLERANCE, Operation.READ),
  right(Model.OBSERVATION, Operation.READ),
];
export const DISPLAY_CARE_ADMIN = [
  right(Model.PRESCRIPTION, Operation.READ),
  right(Model.PATIENT_NOTE, Operation.READ),
];
/**
 * Holds 6 + 2 = 8 rights. With just 'JOURNAL_READ', 'OR' gives access and 'AND' doesn't. Both
 * source lists must be declared above this line, because they are spread as soon as the module
 * loads.
 */
export const DISPLAY_CARE_TAB = [...DISPLAY_CARE_FILE, ...DISPLAY_CARE_ADMIN];
export const DISPLAY_QUESTIONNAIRE = [right(Model.QUESTIONNAIRE, Operation.READ)];
export const CREATE_QUESTIONNAIRE = [right(Model.QUESTIONNAIRE, Operation.CREATE)];
/**
 * The same right as in `DISPLAY_QUESTIONNAIRE`, so the server can't grant one without the other.
 */
export const DISPLAY_EVALUATION = [right(Model.QUESTIONNAIRE, Operation.READ)];
export const DISPLAY_JOURNAL = [right(Model.JOURNAL, Operation.READ)];
export const DISPLAY_CAREPLAN = [right(Model.CARE_PLAN, Operation.READ)];
export const UPDATE_CAREPLAN = [right(Model.CARE_PLAN, Operation.UPDATE)];
export const DISPLAY_MEDICAL_CONDITION = [right(Model.MEDICAL_CONDITION, Operation.READ)];
/**
 * Separate from the medical conditions: a right on MEDICAL_CONDITION doesn't count for this model.
 */
export const CREATE_NURSE_CONDITION = [right(Model.NURSE_CONDITION, Operation.CREATE)];
export const UPDATE_NURSE_CONDITION = [right(Model.NURSE_CONDITION, Operation.UPDATE)];
export const CREATE_WOUND_CONDITION = [right(Model.WOUND_CONDITION, Operation.CREATE)];
export const UPDATE_WOUND_CONDITION = [right(Model.WOUND_CONDITION, Operation.UPDATE)];
export const DISPLAY_MEETING = [right(Model.MEETING, Operation.READ)];
export const DISPLAY_GOAL = [right(Model.GOAL, Operation.READ)];
export const CREATE_GOAL = [right(Model.GOAL, Operation.CREATE)];
export const UPDATE_GOAL = [right(Model.GOAL, Operation.UPDATE)];
export const CREATE_RESULT = [right(Model.RESULT, Operation.CREATE)];
export const UPDATE_RESULT = [right(Model.RESULT, Operation.UPDATE)];
export const DISPLAY_ALLERGY_INTOLERANCE = [right(Model.ALLERGY_INTOLERANCE, Operation.READ)];
/**
 * Parameters are called OBSERVATION in the server's rights. Reading them is also one of the rights
 * in `DISPLAY_CARE_FILE`.
 */
export const DISPLAY_PARAMETERS = [right(Model.OBSERVATION, Operation.READ)];
export const CREATE_PARAMETERS = [right(Model.OBSERVATION, Operation.CREATE)];
export const UPDATE_PARAMETERS = [right(Model.OBSERVATION, Operation.UPDATE)];
export const DELETE_PARAMETERS = [right(Model.OBSERVATION, Operation.DELETE)];
export const DISPLAY_PRESCRIPTIONS = [right(Model.PRESCRIPTION, Operation.READ)];
export const DISPLAY_PATIENT_DOCUMENTS = [right(Model.PATIENT_DOCUMENT, Operation.READ)];
export const CREATE_PATIENT_DOCUMENTS = [right(Model.PATIENT_DOCUMENT, Operation.CREATE)];
export const DELETE_PATIENT_DOCUMENTS = [right(Model.PATIENT_DOCUMENT, Operation.DELETE)];
export const DISPLAY_MEDICATION_SCHEME = [right(Model.MEDICATION_SCHEME, Operation.READ)];
export const DISPLAY_PATIENT = [right(Model.PATIENT, Operation.READ)];
export const UPDATE_PATIENT = [right(Model.PATIENT, Operation.UPDATE)];
export const CREATE_PATIENT = [right(Model.PATIENT, Operation.CREATE)];
export const DISPLAY_ADDRESSES = [right(Model.RESIDENCE, Operation.READ)];
export const DISPLAY_RELATED_PERSONS = [right(Model.RELATED_PERSON, Operation.READ)];
export const CREATE_RELATED_PERSONS = [right(Model.RELATED_PERSON, Operation.CREATE)];
export const UPDATE_RELATED_PERSONS = [right(Model.RELATED_PERSON, Operation.UPDATE)];
export const DISPLAY_CARE_TEAM_MEMBER = [right(Model.CARE_TEAM_MEMBER, Operation.READ)];
export const CREATE_CARE_TEAM_MEMBER = [right(Model.CARE_TEAM_MEMBER, Operation.CREATE)];
export const UPDATE_CARE_TEAM_MEMBER = [right(Model.CARE_TEAM_MEMBER, Operation.UPDATE)];
export const DISPLAY_PRIVACY = [right(Model.EHEALTH_CONSENT, Operation.READ)];
export const CREATE_PRIVACY = [right(Model.EHEALTH_CONSENT, Operation.CREATE)];
/**
 * Consent is withdrawn with REVOKE, so 'EHEALTH_CONSENT_DELETE' wouldn't meet this requirement.
 */
export const DELETE_PRIVACY = [right(Model.EHEALTH_CONSENT, Operation.REVOKE)];
/**
 * The server writes this one as 'HUBS_THERAPEUTIC_LINK_READ'; the cut at the last underscore keeps
 * the longer model name whole.
 */
export const DISPLAY_HUBS_TR = [right(Model.HUBS_TR, Operation.READ)];
export const CREATE_HUBS_TR = [right(Model.HUBS_TR, Operation.CREATE)];
export const REVOKE_HUBS_TR = [right(Model.HUBS_TR, Operation.REVOKE)];
/**
 * Also part of `DISPLAY_CARE_ADMIN`, so this right alone opens the care tab where any of its
 * rights will do.
 */
export const DISPLAY_PATIENT_NOTES = [right(Model.PATIENT_NOTE, Operation.READ)];
export const CREATE_PATIENT_NOTES = [right(Model.PATIENT_NOTE, Operation.CREATE)];
export const UPDATE_PATIENT_NOTES = [right(Model.PATIENT_NOTE, Operation.UPDATE)];
export const DISPLAY_FORFAIT = [right(Model.FORFAIT, Operation.READ)];
export const DISPLAY_REMINDERS = [right(Model.REMINDER, Operation.READ)];
