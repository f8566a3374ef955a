import { StackActions, useNavigation, useRoute } from '@react-navigation/native';

import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { CREATE_VISIT } from '#/core/accessRights/accessRightLists';
import type { ParametersOf } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserPermissions } from '#/core/user/userSelectors';
import type { Patient } from '#/foundation/records/Patient';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { useLeave } from '#/ui/components/useLeave';

/** Replaces the form by a new visit for its patient, or by her file if the nurse may not plan visits. */
export const useOpenNextScreen = () => {
  const navigation = useNavigation();
  const { key } = useRoute();
  const canOpen = useCanOpen();
  const leave = useLeave();
  const canPlanVisit = AccessRightUtil.hasAccess(useAppSelector(selectUserPermissions), CREATE_VISIT);

  const replaceWith = <Name extends Screens>(screen: Name, ...parameters: ParametersOf<Name>) => {
    const stack = navigation.getState();
    // The nurse may have left while the patient was being saved.
    if (!stack?.routes.some(route => route.key === key)) {
      return;
    }
    if ((stack.routeNames as string[]).includes(screen)) {
      navigation.dispatch({ ...StackActions.replace(screen, parameters[0]), source: key, target: stack.key });
    } else {
      leave();
      canOpen(screen)?.(...parameters);
    }
  };

  return (patient: Patient, patientPhoto?: string) => {
    if (canPlanVisit && canOpen(Screens.CREATE_VISIT_FORM)) {
      replaceWith(Screens.CREATE_VISIT_FORM, { patient, patientPhoto, shouldOpenVisit: true });
    } else {
      replaceWith(Screens.PATIENT_DETAIL, { patientId: patient.resourceId });
    }
  };
};
