import type { NavigatorScreenParams } from '@react-navigation/native';
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import type { Biometry } from '#/device/biometrics.types';
import type { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import type { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import type { TherapeuticLinkManualReason } from '#/foundation/codes/TherapeuticLinkManualReason';
import type { Activity } from '#/foundation/records/Activity';
import type { CarePlan } from '#/foundation/records/CarePlan';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import type { Goal } from '#/foundation/records/Goal';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import type { Intervention } from '#/foundation/records/Intervention';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { NurseCondition } from '#/foundation/records/NurseCondition';
import type { Observation } from '#/foundation/records/Observation';
import type { ObservationMapEntry } from '#/foundation/records/ObservationMapEntry';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';
import type { Patient } from '#/foundation/records/Patient';
import type { PatientNote } from '#/foundation/records/PatientNote';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import type { Result } from '#/foundation/records/Result';
import type { Visit } from '#/foundation/records/Visit';
import type { VisitSummary } from '#/foundation/records/VisitSummary';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import type { WoundEvaluation } from '#/foundation/records/WoundEvaluation';
import type { TranslationKey } from '#/localisation/i18n';
import type {
  BristolOptionListParams,
  CalendarParams,
  CodingTypePickerParams,
  OptionPickerParams,
  TextAreaFormParams,
  UploadFileParams,
} from './pickerParameters';
import type { Screens } from './Screens';

interface OfPatient {
  patientResourceId: string;
}
interface OfPatientAndVisit extends OfPatient {
  /** The open visit; absent when there is none. */
  visitResourceId?: string;
}
interface EvaluationForm extends OfPatientAndVisit {
  /** Runs before the form is left. */
  onSaved?: () => void;
}
export interface PatientConsent {
  patientId: string;
  type: 'REGISTER' | 'REVOKE';
  /** The card number as typed for the previous attempt, when that was refused. */
  refusedCardNumber?: string;
}
interface IdentityDocumentOfVisit {
  /** Includes the unsaved changes of the visit form. */
  visit: Visit;
  documentType: IdentityDocumentType;
  /** A code of `ManualInputReason`. */
  manualInputReason?: string;
}

type LockAndMenuScreens = {
  Login: undefined;
  EidLogin: undefined;
  EidReaderSelection: undefined;
  ChoosePin: undefined;
  /** `startsAnew`: the nurse has locked the app herself, and finds the worklist after the PIN. */
  Locked: { startsAnew?: boolean } | undefined;
  EnterPin: { isChangePinFlow?: boolean } | undefined;
  Menu: undefined;
  Sync: undefined;
  Help: undefined;
  BiometricPermission: { biometry: Biometry; hasPermission: boolean };
  EidStub: undefined;
};

/** Screens to choose a value. They return it through a callback in their parameters. */
type PickerScreens = {
  Calendar: CalendarParams;
  OptionList: OptionPickerParams<unknown>;
  CodingTypeList: CodingTypePickerParams;
  BristolOptionList: BristolOptionListParams<unknown>;
  TextAreaForm: TextAreaFormParams;
  UploadFile: UploadFileParams;
};

type VisitScreens = {
  WorkListOverview: undefined;
  HandoverSummary: undefined;
  VisitDetail: {
    visitResourceId: string;
    /** The visit's day when it was opened, "yyyy-MM-dd". A colleague may move it meanwhile. */
    date?: string;
    /** The result of a new identity check, which replaces the visit's own. */
    identityValidation?: IdentityValidation;
  };
  CreateVisitForm: {
    patient: Patient;
    /** The result of an identity check, passed on to the visit when it opens. */
    identityValidation?: IdentityValidation;
    /** Replaces the stored photo. */
    patientPhoto?: string;
    /** Opens the new visit instead of going back. */
    shouldOpenVisit?: boolean;
  };
  EditVisitForm: { visitResourceId: string };
  EditColleagueVisitForm: { visitResourceId: string };
  CancelVisit: {
    visitResourceId: string;
    /** Closes the planned visit below once it is cancelled. Without it, the visit is one that was cancelled. */
    navigationAction?: () => void;
    /** That of the list, which may be newer than the stored visit. */
    version?: number;
  };
  LocationOptions: {
    patientId: string;
    selectedLocationId?: string;
    onSelectLocation: (location: ExecutedLocation) => void;
  };
  DomicileForm: OfPatient;
  WoundEvaluationForm: OfPatient & {
    /** Where on the body; also part of the photos' names. */
    location: string;
    interventionResourceId: string;
    interventionName: string;
    /** Includes the unsaved changes of the visit form. */
    visit: Visit;
    woundConditionResourceId?: string;
    carePlanResourceId?: string;
    onSave: (evaluation: WoundEvaluation) => void;
  };
};

/** Screens that check a patient's identity; `visit` includes the unsaved changes of its form. */
type IdentityScreens = {
  'Read eID': { visit: Visit };
  Identification: { visit: Visit };
  CameraScanner: IdentityDocumentOfVisit;
  CameraScannedIdInformation: IdentityDocumentOfVisit & {
    identityValidationType: IdentityValidationType;
    ssin: string;
    cardNumber?: string;
  };
};

type CardScreens = {
  IdManualInput: IdentityDocumentOfVisit & {
    /** For a visit of an earlier day whose patient's card was read only now. */
    delayedIdReading?: boolean;
    cardNumber?: string;
  };
  PatientEidForm: Partial<OfPatient> | undefined;
  PatientSuggestions: { patients: Patient[] };
  SelectVisit: { patient: Patient; visitSummaries: VisitSummary[]; identityValidation: IdentityValidation };
};

type SearchScreens = {
  More: undefined;
  /** `onPressItem` runs instead of opening the patient. */
  SearchPatient: { onPressItem?: (patient: Patient) => void } | undefined;
  PatientDetail: { patientId: string };
  ColleagueOverview:
    | {
        screenTitle?: TranslationKey;
        filter?: (colleague: PractitionerRole) => boolean;
        /** If set, a press selects the colleague instead of opening her details. */
        onSelectColleagueAction?: { onSelect: (colleague: PractitionerRole) => void; unavailableOffline: boolean };
      }
    | undefined;
  ColleagueDetails: { colleagueId: string; patientId?: string };
  ColleagueWorkList: { colleague: PractitionerRole };
};

type PatientScreens = {
  /** Without a patient, the form creates one. */
  PatientForm: Partial<OfPatient> | undefined;
  ContactPersonDetails: OfPatient & { contactPersonId: string };
  ContactPersonForm: OfPatient & { contactPerson?: ContactPerson };
  PatientNoteOverview: OfPatient;
  PatientNoteForm: OfPatient & { note?: PatientNote };
  Privacy: OfPatient;
  InformedConsent: PatientConsent & { onConfirm: (cardNumber: string) => Promise<unknown> };
  TherapeuticRelation: PatientConsent & {
    onConfirm: (confirmation: { supportCardNumber: string; reason?: TherapeuticLinkManualReason }) => Promise<unknown>;
  };
  documentationOverview: OfPatient;
  ReminderOverview: { patientId: string };
};

type CareFileScreens = {
  AnamnesisSelector: OfPatientAndVisit;
  GordonForm: OfPatientAndVisit;
  EvaluationsSelector: OfPatientAndVisit;
  KatzOverview: OfPatientAndVisit;
  /**
   * `observation` is a stored score or incontinence answer to correct. Without it, the form creates a new evaluation.
   */
  KatzForm: EvaluationForm & { observation?: ObservationMapEntry };
  NortonOverview: OfPatientAndVisit;
  NortonForm: EvaluationForm;
  PainadOverview: OfPatientAndVisit;
  PainadForm: EvaluationForm;
  JournalOverview: { patientId: string };
  ObservationOverview: OfPatient;
  ObservationForm: OfPatient;
  ObservationDetails: OfPatient & { observationKey: ObservationSetEntry; showGraph: boolean };
  ObservationDetailsForm: OfPatient & {
    observationKey: ObservationSetEntry;
    /** An array for blood pressure, and for the values of one visit. */
    observation?: Observation | Observation[];
    onSaved?: () => void;
  };
  CareElementOverview: OfPatientAndVisit;
  PalliativeDetails: OfPatientAndVisit & { conditionId: string };
  AttentionPointsForm: OfPatientAndVisit;
  AllergyOverview: OfPatient;
  MedicationScheme: OfPatient;
  CarePlanOverview: OfPatientAndVisit;
  CarePlanDetails: OfPatientAndVisit & { carePlanId: string };
  /** A problem with its goals, or a single goal. */
  ConditionDetail: OfPatient & { carePlanId: string; problemId?: string; goalId?: string };
  ProblemForm: OfPatientAndVisit & { carePlan: CarePlan; nurseCondition?: NurseCondition };
  /** `goalId`: the page below shows only this goal. */
  GoalForm: OfPatient & { carePlan: CarePlan; nurseConditionId?: string; goalId?: string; goal?: Goal };
  ResultForm: OfPatient & { carePlanId: string; goals: Goal[]; result?: Result };
  /**
   * `index` is the position of a treatment in the plan's `activities`. Without it, the form creates a new one. With
   * `treatment`, the form finds it wherever it stands by now.
   */
  TreatmentForm: OfPatient & { carePlanResourceId: string; index?: number; treatment?: Activity };
  WoundCareDetails: OfPatient & { woundCondition: WoundCondition; carePlanResourceId: string };
  WoundCareForm: OfPatient & {
    carePlanId: string;
    woundCondition?: WoundCondition;
    onSaved?: (woundCondition: WoundCondition) => void;
  };
  PrescriptionOverview: OfPatient;
  /** Uses the patient from `PatientContext`. */
  CreatePrescriptionProposal: undefined;
  SuggestPrescriptionProposalsContainer: {
    /** The chosen acts, with and without a prescription. */
    interventions: InterventionConcept[];
    setInterventions: (interventions: Intervention[]) => void;
    carePlans?: CarePlan[];
    /** The visit that is being planned. */
    visit?: Visit;
  };
};

type InnerScreens = LockAndMenuScreens &
  PickerScreens &
  VisitScreens &
  IdentityScreens &
  CardScreens &
  SearchScreens &
  PatientScreens &
  CareFileScreens & {
    IdentityValidationStackNavigator: NavigatorScreenParams<IdentityScreens>;
  };

type StackParams = NavigatorScreenParams<InnerScreens> | undefined;

type TabStacks = {
  WorkListStackNavigator: StackParams;
  MoreStackNavigator: StackParams;
  AdministrativeStackNavigator: StackParams;
  MenuStackNavigator: StackParams;
};

/** The parameters of each screen. */
export type Routes = InnerScreens &
  TabStacks & {
    AuthStackNavigator: undefined;
    BottomTabNavigator: NavigatorScreenParams<TabStacks> | undefined;
    EidStackNavigator: StackParams;
  };

/** The properties of a screen: `({ route, navigation }: ScreenProps<'KatzForm'>)`. */
export type ScreenProps<Name extends Screens> = NativeStackScreenProps<Routes, Name>;

/** The arguments after a screen's name, optional where the screen needs no parameters. */
export type ParametersOf<Name extends Screens> = undefined extends Routes[Name]
  ? [parameters?: Routes[Name]]
  : [parameters: Routes[Name]];

declare global {
  // Types `useNavigation()` everywhere.
  namespace ReactNavigation {
    interface RootParamList extends Routes {}
  }
}
