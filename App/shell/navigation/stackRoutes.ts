/*
 * Says which screens each of four stacks holds. The lists are spread together from reusable
 * groups: the pickers go into all four stacks, the patient screens into three, and the care
 * screens into the worklist and "More" stacks. The groups come after a stack's own screens,
 * because the first entry is the one it opens on. A screen added to a group therefore appears in
 * each stack that spreads it. `MODAL_ROUTES` only marks how a screen appears: a screen named there
 * must also be in a stack's list to belong to that stack.
 */
import { Screens } from '#/core/navigation/Screens';

/** Opened by form fields. */
export const PICKERS = [
  Screens.OPTION_LIST,
  Screens.CODING_TYPE_LIST,
  Screens.BRISTOL_OPTION_LIST,
  Screens.CALENDAR,
  Screens.TEXT_AREA_FORM,
  Screens.UPLOAD_FILE,
] as const;

/** Open to every nurse, with or without a worklist. */
const PATIENT = [
  Screens.PATIENT_FORM,
  Screens.CONTACT_PERSON_FORM,
  Screens.CONTACT_PERSON_DETAIL,
  Screens.PATIENT_NOTE_OVERVIEW,
  Screens.PATIENT_NOTE_FORM,
  Screens.PRIVACY,
  Screens.INFORMED_CONSENT,
  Screens.THERAPEUTIC_RELATION_CONSENT,
  Screens.DOCUMENT_OVERVIEW,
] as const;

/** Reached both from a visit and from the tab "More". */
const CARE = [
  Screens.CREATE_VISIT_FORM,
  Screens.COLLEAGUE_DETAILS,
  Screens.COLLEAGUE_OVERVIEW,
  Screens.ANAMNESIS_SELECTOR,
  Screens.EVALUATIONS_SELECTOR,
  Screens.KATZ_OVERVIEW,
  Screens.KATZ_FORM,
  Screens.NORTON_OVERVIEW,
  Screens.NORTON_FORM,
  Screens.PAINAD_OVERVIEW,
  Screens.PAINAD_FORM,
  Screens.GORDON_FORM,
  Screens.JOURNAL_OVERVIEW,
  Screens.CARE_ELEMENT_OVERVIEW,
  Screens.CONDITION_DETAIL,
  Screens.CAREPLAN_OVERVIEW,
  Screens.CAREPLAN_DETAILS,
  Screens.WOUNDCARE_DETAILS,
  Screens.WOUNDCARE_FORM,
  Screens.OBSERVATION_OVERVIEW,
  Screens.OBSERVATION_DETAILS,
  Screens.OBSERVATION_FORM,
  Screens.OBSERVATION_DETAILS_FORM,
  Screens.PRESCRIPTION_OVERVIEW,
  Screens.CREATE_PRESCRIPTION_PROPOSAL,
  Screens.SUGGEST_PRESCRIPTION_PROPOSALS,
  Screens.PALLIATIVE_DETAILS,
  Screens.ATTENTION_POINTS_FORM,
  Screens.PROBLEM_FORM,
  Screens.GOAL_FORM,
  Screens.RESULT_FORM,
  Screens.ALLERGY_OVERVIEW,
  Screens.REMINDER_OVERVIEW,
  Screens.MEDICATION_SCHEME,
  Screens.TREATMENT_FORM,
] as const;

/** The routes of each stack that shares screens with others. It opens on the first. */
export const STACK_ROUTES = {
  [Screens.WORKLIST_STACK_NAVIGATOR]: [
    Screens.WORKLIST_OVERVIEW,
    Screens.VISIT_DETAIL,
    Screens.HANDOVER_SUMMARY,
    Screens.CANCEL_VISIT,
    Screens.IDENTITY_VALIDATION_STACK_NAVIGATOR,
    Screens.DOMICILE_FORM,
    Screens.LOCATION_OPTIONS,
    Screens.WOUND_EVALUATION_FORM,
    Screens.ID_MANUAL_INPUT,
    Screens.EDIT_VISIT_FORM,
    ...PATIENT,
    ...CARE,
    ...PICKERS,
  ],
  [Screens.MORE_STACK_NAVIGATOR]: [
    Screens.MORE,
    Screens.SEARCH_PATIENT,
    Screens.PATIENT_DETAIL,
    Screens.COLLEAGUE_WORKLIST,
    Screens.EDIT_COLLEAGUE_VISIT_FORM,
    ...PATIENT,
    ...CARE,
    ...PICKERS,
  ],
  [Screens.ADMINISTRATIVE_STACK_NAVIGATOR]: [Screens.SEARCH_PATIENT, Screens.PATIENT_DETAIL, ...PATIENT, ...PICKERS],
  [Screens.EID_STACK_NAVIGATOR]: [
    Screens.PATIENT_EID_FORM,
    Screens.SELECT_VISIT,
    Screens.PATIENT_SUGGESTIONS,
    ...PICKERS,
  ],
} as const;

/**
 * The keys of `STACK_ROUTES`, so a stack added there joins this type by itself. The menu stack has
 * no entry and is not part of it.
 */
export type SharingStack = keyof typeof STACK_ROUTES;
/**
 * Union of the routes in all four lists. A screen that several stacks hold, such as `CALENDAR`,
 * counts once. It stays this exact because each list is declared `as const`.
 */
export type SharedScreen = (typeof STACK_ROUTES)[SharingStack][number];

/** Screens that slide up from below. */
export const MODAL_ROUTES: readonly Screens[] = [
  Screens.CALENDAR,
  Screens.TEXT_AREA_FORM,
  Screens.UPLOAD_FILE,
  Screens.SUGGEST_PRESCRIPTION_PROPOSALS,
];
