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

/** From the form to what comes next for its patient: a visit, or her file for who may not plan one. */
export const useFollowUp = () => {
  const navigation = useNavigation();
  const { key } = useRoute();
  const canOpen = useCanOpen();
  const leave = useLeave();
  const mayPlan = AccessRightUtil.hasAccess(useAppSelector(selectUserPermissions), CREATE_VISIT);

  const replaceBy = <Name extends Screens>(screen: Name, ...parameters: ParametersOf<Name>) => {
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
    if (mayPlan && canOpen(Screens.CREATE_VISIT_FORM)) {
      replaceBy(Screens.CREATE_VISIT_FORM, { patient, patientPhoto, shouldOpenVisit: true });
    } else {
      replaceBy(Screens.PATIENT_DETAIL, { patientId: patient.resourceId });
    }
  };
};
