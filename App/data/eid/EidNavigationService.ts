import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { EXECUTE_VISIT } from '#/core/accessRights/accessRightLists';
import { hasMoreTab } from '#/core/accessRights/hasMoreTab';
import { selectAppLocked } from '#/core/auth/authSelectors';
import { NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import type { RootState } from '#/core/store/RootState';
import { selectUserPermissions } from '#/core/user/userSelectors';
import { openVisit } from '#/data/workList/openVisit';
import { selectActiveVisit } from '#/data/workList/visitSelectors';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { EidData } from '#/foundation/records/EidData';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import type { Patient } from '#/foundation/records/Patient';
import type { Visit } from '#/foundation/records/Visit';
import { fromVisit } from '#/foundation/records/VisitSummary';
import { DateUtil } from '#/foundation/util/DateUtil';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { selectVisitsToIdentify } from './eidSelectors';

/** For a visit in the past whose card wasn't read at the time. */
const openDelayedReading = (visit: Visit, { documentType, documentSerialNumber }: IdentityValidation) =>
  NavigationService.navigate(Screens.WORKLIST_STACK_NAVIGATOR, {
    screen: Screens.ID_MANUAL_INPUT,
    params: { visit, documentType, delayedIdReading: true, cardNumber: documentSerialNumber },
  });

/** Opens the screen that follows after a card was read. */
export const EidNavigationService = {
  /** Without a patient, the form creates a new one from the card. */
  navigateToPatientForm(patientResourceId?: string) {
    NavigationService.navigate(Screens.EID_STACK_NAVIGATOR, {
      screen: Screens.PATIENT_EID_FORM,
      params: { patientResourceId },
    });
  },

  navigateToVisitScreen(eidData: EidData, patient: Patient, state: RootState) {
    // While the app is locked, this would show the patient without asking for the PIN.
    if (selectAppLocked(state)) {
      return;
    }
    const identityValidation = IdentityValidationUtil.getElectronicIdentityValidation(eidData);
    const activeVisit = selectActiveVisit(state);
    // Checked again, because the nurse may have opened another patient's visit meanwhile.
    if (activeVisit?.patient.resourceId === patient.resourceId) {
      if (!DateUtil.isDateInPast(activeVisit.date)) {
        openVisit(activeVisit, identityValidation);
      } else if (
        IdentityValidationUtil.isChipRead(activeVisit.identityValidation) &&
        IdentityValidationUtil.isEidRead(activeVisit.identityValidation)
      ) {
        // The card was read on the day itself, which counts for more than a late reading.
        openVisit(activeVisit);
      } else {
        openDelayedReading(activeVisit, identityValidation);
      }
      return;
    }

    const held = selectUserPermissions(state);
    const canExecute = AccessRightUtil.hasAccess(held, EXECUTE_VISIT);
    const visits = selectVisitsToIdentify(state, patient.resourceId);
    const [visit] = visits;
    if (visits.length === 1 && visit?.status === VisitStatus.PLANNED) {
      openVisit(visit, identityValidation);
    } else if (!canExecute) {
      NavigationService.navigate(
        hasMoreTab(held) ? Screens.MORE_STACK_NAVIGATOR : Screens.ADMINISTRATIVE_STACK_NAVIGATOR,
        { screen: Screens.PATIENT_DETAIL, params: { patientId: patient.resourceId } },
      );
    } else if (visits.length === 0) {
      console.log('[EidNavigationService] Open create new visit form for patient:');
      NavigationService.navigate(Screens.WORKLIST_STACK_NAVIGATOR, {
        screen: Screens.CREATE_VISIT_FORM,
        params: { patient, identityValidation, shouldOpenVisit: true },
      });
    } else {
      NavigationService.navigate(Screens.EID_STACK_NAVIGATOR, {
        screen: Screens.SELECT_VISIT,
        params: { patient, visitSummaries: visits.map(fromVisit), identityValidation },
      });
    }
  },
};
