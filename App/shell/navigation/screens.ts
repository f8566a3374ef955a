import { Screens } from '#/core/navigation/Screens';
import { AllergyOverviewContainer } from '#/features/carefile/allergies/AllergyOverviewContainer';
import { CareElementOverviewContainer } from '#/features/carefile/careElements/CareElementOverviewContainer';
import { CarePlanDetailsContainer } from '#/features/carefile/carePlan/CarePlanDetailsContainer';
import { CarePlanOverviewContainer } from '#/features/carefile/carePlan/CarePlanOverviewContainer';
import { ConditionDetailsContainer } from '#/features/carefile/carePlan/ConditionDetailsContainer';
import { GoalFormContainer } from '#/features/carefile/carePlan/GoalFormContainer';
import { ProblemFormContainer } from '#/features/carefile/carePlan/ProblemFormContainer';
import { ResultFormContainer } from '#/features/carefile/carePlan/ResultFormContainer';
import { AttentionPointsFormContainer } from '#/features/carefile/palliative/AttentionPointsFormContainer';
import { PalliativeDetailsContainer } from '#/features/carefile/palliative/PalliativeDetailsContainer';
import { PrescriptionOverviewContainer } from '#/features/carefile/prescriptions/PrescriptionOverviewContainer';
import { WoundCareDetailsContainer } from '#/features/carefile/woundCare/WoundCareDetailsContainer';
import { WoundCareFormContainer } from '#/features/carefile/woundCare/WoundCareFormContainer';
import { DocumentOverviewContainer } from '#/features/documents/DocumentOverviewContainer';
import { ObservationDetailsContainer } from '#/features/carefile/observations/ObservationDetailsContainer';
import { ObservationDetailsFormContainer } from '#/features/carefile/observations/ObservationDetailsFormContainer';
import { ObservationFormContainer } from '#/features/carefile/observations/ObservationFormContainer';
import { ObservationOverviewContainer } from '#/features/carefile/observations/ObservationOverviewContainer';
import { AnamnesisSelectorContainer } from '#/features/carefile/anamnesis/AnamnesisSelectorContainer';
import { EvaluationSelectorContainer } from '#/features/carefile/evaluations/EvaluationSelectorContainer';
import { KatzFormContainer } from '#/features/carefile/evaluations/KatzFormContainer';
import { KatzOverviewContainer } from '#/features/carefile/evaluations/KatzOverviewContainer';
import { NortonFormContainer } from '#/features/carefile/evaluations/NortonFormContainer';
import { NortonOverviewContainer } from '#/features/carefile/evaluations/NortonOverviewContainer';
import { PainadFormContainer } from '#/features/carefile/evaluations/PainadFormContainer';
import { PainadOverviewContainer } from '#/features/carefile/evaluations/PainadOverviewContainer';
import { GordonFormContainer } from '#/features/carefile/questionnaire/GordonFormContainer';
import { JournalOverviewContainer } from '#/features/carefile/journal/JournalOverviewContainer';
import { MedicationSchemeContainer } from '#/features/carefile/medicationScheme/MedicationSchemeContainer';
import { PrescriptionProposalFormContainer } from '#/features/carefile/prescriptionProposal/PrescriptionProposalFormContainer';
import { SuggestPrescriptionProposalsContainer } from '#/features/carefile/prescriptionProposal/SuggestPrescriptionProposalsContainer';
import { TreatmentFormContainer } from '#/features/carefile/treatment/TreatmentFormContainer';
import { InformedConsentContainer } from '#/features/consents/InformedConsentContainer';
import { PrivacyContainer } from '#/features/consents/PrivacyContainer';
import { TherapeuticRelationConsentContainer } from '#/features/consents/TherapeuticRelationConsentContainer';
import { PatientEidFormContainer } from '#/features/eid/PatientEidFormContainer';
import { PatientSuggestionsContainer } from '#/features/eid/PatientSuggestionsContainer';
import { SelectVisitSummaryContainer } from '#/features/eid/SelectVisitSummaryContainer';
import { IdentityValidationStackNavigator } from '#/features/identity/IdentityValidationStackNavigator';
import { IdManualInput } from '#/features/identity/IdManualInput';
import { CancelVisitContainer } from '#/features/visit/cancel/CancelVisitContainer';
import { DomicileFormContainer } from '#/features/visit/address/DomicileFormContainer';
import { PatientFormContainer } from '#/features/patient/form/PatientFormContainer';
import { ContactPersonDetailsContainer } from '#/features/patient/contacts/ContactPersonDetailsContainer';
import { ContactPersonFormContainer } from '#/features/patient/contacts/ContactPersonFormContainer';
import { PatientNoteFormContainer } from '#/features/patient/notes/PatientNoteFormContainer';
import { PatientNoteOverviewContainer } from '#/features/patient/notes/PatientNoteOverviewContainer';
import { LocationOptionsContainer } from '#/features/visit/careAddress/LocationOptionsContainer';
import { CreateVisitFormContainer } from '#/features/visit/planning/CreateVisitFormContainer';
import { VisitDetailContainer } from '#/features/visit/VisitDetailContainer';
import { WoundEvaluationFormContainer } from '#/features/visit/woundEvaluation/WoundEvaluationFormContainer';
import { HandoverSummaryContainer } from '#/features/worklist/handover/HandoverSummaryContainer';
import { ReminderOverviewContainer } from '#/features/worklist/reminders/ReminderOverviewContainer';
import { EditColleagueVisitFormContainer } from '#/features/worklist/EditColleagueVisitFormContainer';
import { EditVisitFormContainer } from '#/features/worklist/EditVisitFormContainer';
import { ColleagueDetailsContainer } from '#/features/worklist/colleagues/ColleagueDetailsContainer';
import { ColleagueOverviewContainer } from '#/features/worklist/colleagues/ColleagueOverviewContainer';
import { ColleagueWorkListContainer } from '#/features/worklist/colleagues/ColleagueWorkListContainer';
import { MoreContainer } from '#/features/worklist/more/MoreContainer';
import { PatientDetailContainer } from '#/features/worklist/patientSearch/PatientDetailContainer';
import { SearchPatientContainer } from '#/features/worklist/patientSearch/SearchPatientContainer';
import { WorkListContainer } from '#/features/worklist/WorkListContainer';
import { BristolOptionList } from '#/ui/screens/BristolOptionList';
import { Calendar } from '#/ui/screens/Calendar';
import { CodingTypePicker } from '#/ui/screens/CodingTypePicker';
import { OptionPicker } from '#/ui/screens/OptionPicker';
import { TextAreaForm } from '#/ui/screens/TextAreaForm';
import { UploadFileContainer } from '#/ui/screens/UploadFileContainer';
import type { ScreenTable } from './ScreenTable';
import type { SharedScreen } from './stackRoutes';

/** Each of these screens is in every stack that names its route in `stackRoutes.ts`. */
export const screens: Required<Pick<ScreenTable, SharedScreen>> = {
  [Screens.WORKLIST_OVERVIEW]: WorkListContainer,
  [Screens.HANDOVER_SUMMARY]: HandoverSummaryContainer,
  [Screens.VISIT_DETAIL]: VisitDetailContainer,
  [Screens.CANCEL_VISIT]: CancelVisitContainer,
  [Screens.IDENTITY_VALIDATION_STACK_NAVIGATOR]: IdentityValidationStackNavigator,
  [Screens.ID_MANUAL_INPUT]: IdManualInput,
  [Screens.LOCATION_OPTIONS]: LocationOptionsContainer,
  [Screens.DOMICILE_FORM]: DomicileFormContainer,
  [Screens.CREATE_VISIT_FORM]: CreateVisitFormContainer,
  [Screens.EDIT_VISIT_FORM]: EditVisitFormContainer,
  [Screens.EDIT_COLLEAGUE_VISIT_FORM]: EditColleagueVisitFormContainer,
  [Screens.DOCUMENT_OVERVIEW]: DocumentOverviewContainer,
  [Screens.CARE_ELEMENT_OVERVIEW]: CareElementOverviewContainer,
  [Screens.ALLERGY_OVERVIEW]: AllergyOverviewContainer,
  [Screens.WOUNDCARE_FORM]: WoundCareFormContainer,
  [Screens.WOUND_EVALUATION_FORM]: WoundEvaluationFormContainer,
  [Screens.REMINDER_OVERVIEW]: ReminderOverviewContainer,

  [Screens.MORE]: MoreContainer,
  [Screens.SEARCH_PATIENT]: SearchPatientContainer,
  [Screens.PATIENT_DETAIL]: PatientDetailContainer,
  [Screens.COLLEAGUE_OVERVIEW]: ColleagueOverviewContainer,
  [Screens.COLLEAGUE_DETAILS]: ColleagueDetailsContainer,
  [Screens.COLLEAGUE_WORKLIST]: ColleagueWorkListContainer,
  [Screens.WOUNDCARE_DETAILS]: WoundCareDetailsContainer,
  [Screens.CAREPLAN_OVERVIEW]: CarePlanOverviewContainer,
  [Screens.CAREPLAN_DETAILS]: CarePlanDetailsContainer,
  [Screens.CONDITION_DETAIL]: ConditionDetailsContainer,
  [Screens.PROBLEM_FORM]: ProblemFormContainer,
  [Screens.GOAL_FORM]: GoalFormContainer,
  [Screens.RESULT_FORM]: ResultFormContainer,
  [Screens.PRESCRIPTION_OVERVIEW]: PrescriptionOverviewContainer,
  [Screens.PALLIATIVE_DETAILS]: PalliativeDetailsContainer,
  [Screens.ATTENTION_POINTS_FORM]: AttentionPointsFormContainer,
  [Screens.PATIENT_FORM]: PatientFormContainer,
  [Screens.PATIENT_NOTE_OVERVIEW]: PatientNoteOverviewContainer,
  [Screens.PATIENT_NOTE_FORM]: PatientNoteFormContainer,
  [Screens.PRIVACY]: PrivacyContainer,
  [Screens.INFORMED_CONSENT]: InformedConsentContainer,
  [Screens.THERAPEUTIC_RELATION_CONSENT]: TherapeuticRelationConsentContainer,
  [Screens.CONTACT_PERSON_DETAIL]: ContactPersonDetailsContainer,
  [Screens.CONTACT_PERSON_FORM]: ContactPersonFormContainer,

  [Screens.OBSERVATION_OVERVIEW]: ObservationOverviewContainer,
  [Screens.OBSERVATION_FORM]: ObservationFormContainer,
  [Screens.OBSERVATION_DETAILS]: ObservationDetailsContainer,
  [Screens.OBSERVATION_DETAILS_FORM]: ObservationDetailsFormContainer,

  [Screens.ANAMNESIS_SELECTOR]: AnamnesisSelectorContainer,
  [Screens.GORDON_FORM]: GordonFormContainer,
  [Screens.EVALUATIONS_SELECTOR]: EvaluationSelectorContainer,
  [Screens.KATZ_OVERVIEW]: KatzOverviewContainer,
  [Screens.KATZ_FORM]: KatzFormContainer,
  [Screens.NORTON_OVERVIEW]: NortonOverviewContainer,
  [Screens.NORTON_FORM]: NortonFormContainer,
  [Screens.PAINAD_OVERVIEW]: PainadOverviewContainer,
  [Screens.PAINAD_FORM]: PainadFormContainer,
  [Screens.JOURNAL_OVERVIEW]: JournalOverviewContainer,
  [Screens.MEDICATION_SCHEME]: MedicationSchemeContainer,
  [Screens.CREATE_PRESCRIPTION_PROPOSAL]: PrescriptionProposalFormContainer,
  [Screens.SUGGEST_PRESCRIPTION_PROPOSALS]: SuggestPrescriptionProposalsContainer,
  [Screens.TREATMENT_FORM]: TreatmentFormContainer,

  [Screens.PATIENT_EID_FORM]: PatientEidFormContainer,
  [Screens.SELECT_VISIT]: SelectVisitSummaryContainer,
  [Screens.PATIENT_SUGGESTIONS]: PatientSuggestionsContainer,

  [Screens.OPTION_LIST]: OptionPicker,
  [Screens.CODING_TYPE_LIST]: CodingTypePicker,
  [Screens.BRISTOL_OPTION_LIST]: BristolOptionList,
  [Screens.CALENDAR]: Calendar,
  [Screens.TEXT_AREA_FORM]: TextAreaForm,
  [Screens.UPLOAD_FILE]: UploadFileContainer,
};
