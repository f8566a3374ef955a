import type { NavigatorScreenParams } from '@react-navigation/native';
import type { Screens } from '#/core/navigation/Screens';
import type { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';

/** The screens in which a patient's identity is proved; both are about the visit as its form holds it. */
export type IdentityRoutes = {
  [Screens.EID]: { visit: Visit };
  [Screens.IDENTIFICATION]: { visit: Visit };
};

/**
 * What the screens of the worklist stack are given. A screen takes `NativeStackScreenProps<WorkListRoutes, 'VisitDetail'>`
 * and opens another with `useNavigation<NativeStackNavigationProp<WorkListRoutes>>()`.
 */
export type WorkListRoutes = {
  [Screens.WORKLIST_OVERVIEW]: undefined;
  [Screens.HANDOVER_SUMMARY]: undefined;
  [Screens.VISIT_DETAIL]: {
    visitResourceId: string;
    /** The day on which the visit is stored, "yyyy-MM-dd"; without it every day is searched. */
    date?: string;
    /** Just obtained: it takes the place of the visit's own. */
    identityValidation?: IdentityValidation;
  };
  [Screens.IDENTITY_VALIDATION_STACK_NAVIGATOR]: NavigatorScreenParams<IdentityRoutes>;
  [Screens.ID_MANUAL_INPUT]: {
    visit: Visit;
    documentType: IdentityDocumentType;
    /** For a visit of an earlier day whose patient's card was read only now. */
    delayedIdReading?: boolean;
    manualInputReason?: string;
    cardNumber?: string;
  };
  [Screens.LOCATION_OPTIONS]: {
    patientId: string;
    selectedLocationId?: string;
    onSelectLocation: (location: ExecutedLocation) => void;
  };
  [Screens.DOMICILE_FORM]: { patientResourceId: string };
  [Screens.CANCEL_VISIT]: {
    visitResourceId: string;
    /** The way back, once the visit is cancelled or planned again. */
    navigationAction: () => void;
  };
  [Screens.CREATE_VISIT_FORM]: {
    patient: Patient;
    identityValidation?: IdentityValidation;
    patientPhoto?: string;
    shouldOpenVisit?: boolean;
  };
  [Screens.EDIT_VISIT_FORM]: { visitResourceId: string };
  [Screens.PATIENT_FORM]: { patientResourceId?: string };
  [Screens.REMINDER_OVERVIEW]: { patientId: string };
  [Screens.COLLEAGUE_DETAILS]: { colleagueId: string; patientId?: string };
};
