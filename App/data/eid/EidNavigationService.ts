import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { EXECUTE_VISIT } from '#/core/accessRights/accessRightLists';
import { hasMoreTab } from '#/core/accessRights/hasMoreTab';
import { selectAppLocked } from '#/core/auth/authSelectors';
import { NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import type { RootState } from '#/core/store/RootState';
import { selectUserPermissions } from '#/core/user/userSelectors';
import { selectActiveVisit } from '#/data/workList/visitSelectors';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { EidData } from '#/foundation/records/EidData';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';
import { fromVisit } from '#/foundation/records/VisitSummary';
import { DateUtil } from '#/foundation/util/DateUtil';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { selectVisitsToIdentify } from './eidSelectors';

/** Without a card, its proof stays as it is. */
const openVisit = ({ resourceId, date }: Visit, eidData?: EidData) =>
  NavigationService.navigate(Screens.WORKLIST_STACK_NAVIGATOR, {
    screen: Screens.VISIT_DETAIL,
    params: {
      visitResourceId: resourceId,
      date,
      identityValidation: eidData && IdentityValidationUtil.getElectronicIdentityValidation(eidData),
    },
  });

/** The visit is over, and the card wasn't read at the time. */
const openLateReading = (visit: Visit, eidData: EidData) =>
  NavigationService.navigate(Screens.WORKLIST_STACK_NAVIGATOR, {
    screen: Screens.ID_MANUAL_INPUT,
    params: {
      visit,
      documentType: IdentityValidationUtil.getElectronicIdentityValidation(eidData).documentType,
      delayedIdReading: true,
      cardNumber: eidData.cardNumber,
    },
  });

/** Which screen follows a card. */
export const EidNavigationService = {
  /** Without a patient, the form makes a new one of the card. */
  navigateToPatientForm(patientResourceId?: string) {
    NavigationService.navigate(Screens.EID_STACK_NAVIGATOR, {
      screen: Screens.PATIENT_EID_FORM,
      params: { patientResourceId },
    });
  },

  /** @param replaces The choice of a visit takes the place of the screen in sight. */
  navigateToVisitScreen(eidData: EidData, patient: Patient, state: RootState, replaces = false) {
    // It would show the patient without the PIN.
    if (selectAppLocked(state)) {
      return;
    }
    const present = selectActiveVisit(state);
    // The nurse may have gone on to another patient's visit while this one's data were saved.
    if (present?.patient.resourceId === patient.resourceId) {
      if (!DateUtil.isDateInPast(present.date)) {
        openVisit(present, eidData);
      } else if (IdentityValidationUtil.isChipRead(present.identityValidation)) {
        // The card was read at the time: a late reading would be worth less.
        openVisit(present);
      } else {
        openLateReading(present, eidData);
      }
      return;
    }

    const held = selectUserPermissions(state);
    const canExecute = AccessRightUtil.hasAccess(held, EXECUTE_VISIT);
    const visits = selectVisitsToIdentify(state, patient.resourceId);
    const [visit] = visits;
    if (visits.length === 1 && visit?.status === VisitStatus.PLANNED) {
      openVisit(visit, eidData);
    } else if (!canExecute) {
      NavigationService.navigate(
        hasMoreTab(held) ? Screens.MORE_STACK_NAVIGATOR : Screens.ADMINISTRATIVE_STACK_NAVIGATOR,
        { screen: Screens.PATIENT_DETAIL, params: { patientId: patient.resourceId } },
      );
    } else if (visits.length === 0) {
      console.log('[EidNavigationService] Open create new visit form for patient:');
      NavigationService.navigate(Screens.WORKLIST_STACK_NAVIGATOR, {
        screen: Screens.CREATE_VISIT_FORM,
        params: {
          patient,
          identityValidation: IdentityValidationUtil.getElectronicIdentityValidation(eidData),
          shouldOpenVisit: true,
        },
      });
    } else {
      const open = replaces ? NavigationService.replace : NavigationService.navigate;
      open(Screens.EID_STACK_NAVIGATOR, {
        screen: Screens.SELECT_VISIT,
        params: {
          patient,
          visitSummaries: visits.map(fromVisit),
          identityValidation: IdentityValidationUtil.getElectronicIdentityValidation(eidData),
        },
      });
    }
  },
};
