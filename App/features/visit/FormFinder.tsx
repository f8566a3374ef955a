/*
 * Turns the key of a form into its title and a function that opens it. The component renders
 * nothing; its parent calls the finder through the ref. The finder reads the current visit from
 * the surrounding form, matches the key against the fixed forms and then against the visit's acts,
 * and the opening goes through addToVisit.
 */
import { useNavigation } from '@react-navigation/native';
import { useImperativeHandle, type Ref } from 'react';
import { useFormContext } from 'react-hook-form';
import { useTranslation } from 'react-i18next';

import { Screens } from '#/core/navigation/Screens';
import { VITAL_SIGNS_FORM } from '#/data/keptForms/keptFormsSlice';
import { DocumentType } from '#/foundation/codes/DocumentType';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Visit } from '#/foundation/records/Visit';
import { useConnection } from '#/ui/components/useConnection';
import { useAddToVisit } from '#/features/context/useAddToVisit';
import { useEvaluateWound } from './interventions/useWoundCareIntervention';
import { useAddDocument } from './linkedItems/useAddDocument';
import { useEditNote } from './linkedItems/useEditNote';

interface NamedForm {
  name: string;
  /** Tells the nurse why when it can't be opened now. */
  open: () => void;
}

/** Finds a form that ended without the nurse closing it. */
export type FindForm = (form: string) => NamedForm;

interface Props {
  patientResourceId: string;
  ref: Ref<FindForm>;
}

/** Knows the forms whose input is kept with a visit. Render it inside the visit form, which gets what they save. */
export const FormFinder = ({ patientResourceId, ref }: Props) => {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { doWhenOnline } = useConnection();
  const { getValues } = useFormContext();
  const addToVisit = useAddToVisit(patientResourceId);
  const editNote = useEditNote();
  const addDocument = useAddDocument();
  const evaluateWound = useEvaluateWound();

  const find: FindForm = form => {
    // Read on each call instead of while rendering, so that acts added or removed since then are
    // taken into account.
    const { interventions, resourceId: visitResourceId } = getValues() as Visit;
    switch (form) {
      case 'note':
        return { name: t('patientNotesForm.title'), open: editNote };
      case VITAL_SIGNS_FORM:
        return {
          name: t('vitalParametersOverviewScreen.title'),
          // Opens without a connection too, unlike the two document forms below.
          open: () => navigation.navigate(Screens.OBSERVATION_FORM, { patientResourceId }),
        };
      case DocumentType.NURSE_OTHER:
        return { name: t('visitTabScreen.document'), open: () => doWhenOnline(addDocument) };
      case DocumentType.NURSE_ANAMNESIS: {
        // The key of this form is also its document type, so it is passed on as such.
        const document = { patientResourceId, visitResourceId, documentType: form };
        return {
          name: t('anamnesisScreen.title'),
          open: () => doWhenOnline(() => navigation.navigate(Screens.UPLOAD_FILE, document)),
        };
      }
    }
    // Any other key is taken as the resourceId of an act whose wound evaluation was open. With an
    // act 'a1' in the visit, the key 'a1' gives that act's description as the name; without it,
    // the general title is used and opening shows an error.
    const act = interventions.find(({ resourceId }) => resourceId === form);
    return {
      name: act?.code.description ?? t('woundEvaluationForm.title'),
      // A colleague may have removed the act.
      open: () => (act ? evaluateWound(act) : showErrorMessage({ errorKey: ErrorMessageKey.ACTION_DISABLED })),
    };
  };
  // There is no dependency list, so the handle is renewed after each render and its find uses the
  // latest hooks. Callers get the open function wrapped in addToVisit, not the bare one from find.
  useImperativeHandle(ref, () => form => {
    const { name, open } = find(form);
    return { name, open: () => addToVisit(open) };
  });
  return null;
};
