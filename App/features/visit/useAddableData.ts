/*
 * Builds the list of actions for the sheet from the visit in the form, the nurse's access rights
 * and the optional callback for an exceptional event. Entries that don't apply become false or
 * undefined and are filtered out at the end, so the order stays fixed. Most actions run through
 * addToVisit, and those that need the server go through doWhenOnline.
 */
import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';

import { CREATE_PARAMETERS, CREATE_QUESTIONNAIRE } from '#/core/accessRights/accessRightLists';
import { Screens } from '#/core/navigation/Screens';
import { IconType } from '#/foundation/theme/IconType';
import { isBlank } from '#/foundation/util/TextUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import type { SheetAction } from '#/ui/components/ActionSheet';
import { useConnection } from '#/ui/components/useConnection';
import { TestIds } from '#/ui/testIds/TestIds';
import { useAddToVisit } from '#/features/context/useAddToVisit';
import { useHasAccess } from '#/features/context/useHasAccess';
import { useAddDocument } from './linkedItems/useAddDocument';
import { useAddInterventions } from './linkedItems/useAddInterventions';
import { useEditNote } from './linkedItems/useEditNote';
import { useFormVisit } from './useFormVisit';

const ids = TestIds.addDataToVisitActions;

interface Options {
  /** Absent while the exceptional event is already shown. */
  onAddExceptionalEvent?: () => void;
}

/** Returns what the nurse can add to the visit, in the order of the sheet. Must be used inside the visit form. */
export const useAddableData = ({ onAddExceptionalEvent }: Options) => {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { doWhenOnline } = useConnection();
  const canAddParameters = useHasAccess(CREATE_PARAMETERS);
  const canAddKatz = useHasAccess(CREATE_QUESTIONNAIRE);
  // Follows the unsaved form, so the label of the note changes as soon as she has typed one.
  const visit = useFormVisit();
  const editNote = useEditNote();
  const addInterventions = useAddInterventions();
  const addDocument = useAddDocument();
  const patientResourceId = visit.patient.resourceId;
  const addToVisit = useAddToVisit(patientResourceId);
  const openKatz = () =>
    navigation.navigate(Screens.KATZ_FORM, { patientResourceId, visitResourceId: visit.resourceId });

  // The falsy types allow a condition to stand inside the list, in the place where its entry
  // belongs.
  const entries: (SheetAction | false | undefined)[] = [
    {
      label: t(isBlank(visit.note) ? 'visitTabScreen.addNotes' : 'visitTabScreen.updateNotes'),
      icon: IconType.FILE,
      testID: ids.NOTES,
      onPress: () => addToVisit(editNote),
    },
    canAddParameters && {
      label: t('visitTabScreen.observationTypes.parameter'),
      icon: IconType.HEART,
      testID: ids.PARAMETERS,
      // Passes the patient only, unlike the Katz form, which gets the id of the visit as well.
      onPress: () => addToVisit(() => navigation.navigate(Screens.OBSERVATION_FORM, { patientResourceId })),
    },
    canAddKatz && {
      label: t('visitTabScreen.katzEvaluation'),
      icon: IconType.LIST_NUMBERED,
      testID: ids.KATZ,
      // The one action that skips addToVisit. The connection is checked before the form opens.
      onPress: () => doWhenOnline(openKatz),
    },
    {
      label: t('visitTabScreen.intervention'),
      icon: IconType.INTERVENTIONS,
      testID: ids.INTERVENTIONS,
      onPress: () => addToVisit(addInterventions),
    },
    {
      label: t('visitTabScreen.document'),
      icon: IconType.ATTACHMENT,
      testID: ids.DOCUMENTS,
      // The order matters: addToVisit comes first, and the connection is checked only when it runs
      // the action.
      onPress: () => addToVisit(() => doWhenOnline(addDocument)),
    },
    onAddExceptionalEvent &&
      !VisitUtil.isVisitClosed(visit) && {
        label: t('visitTabScreen.exceptionalOccurrence'),
        icon: IconType.ALERT,
        testID: ids.EXCEPTIONAL_OCCURRENCE,
        // Offered only if the caller gave a callback and the visit isn't closed.
        onPress: () => addToVisit(onAddExceptionalEvent),
      },
  ];
  // Removes what a missing right, an absent callback or a closed visit left behind, so callers
  // receive real actions only.
  return entries.filter(entry => !!entry);
};
