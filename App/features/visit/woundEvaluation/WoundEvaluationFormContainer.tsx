/*
 * Holds the state of a wound evaluation and passes the result to `onSave` of the route, without
 * sending anything itself. The entries are built in layers: templates filled with waiting and
 * saved observations give `opened`, and the nurse's `edits` on top give `entries`. Photos work
 * alike: `chosenPhotos` replaces the visit's photos once she has changed something. Both layers
 * are kept under `place`, so that they can be restored when the app was killed. `submit` checks
 * the entries first, and calls `onSave` only if something differs from what was opened.
 */
import { useContext, useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import { selectWoundEvaluationTemplates } from '#/core/referenceData/observationTemplatesSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectUserLanguage, selectUserProfile } from '#/core/user/userSelectors';
import { selectWoundObservations } from '#/data/observation/observationSelectors';
import { keepAttachment } from '#/data/outbox/filesOfChange';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { hideFlashMessage } from '#/device/flashMessages';
import { DocumentType } from '#/foundation/codes/DocumentType';
import { ObservationCategoryCode } from '#/foundation/codes/ObservationCategoryCode';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import { defaultDocument, isSameFile, type Attachment, type Document } from '#/foundation/records/Document';
import type { Observation } from '#/foundation/records/Observation';
import { IconType } from '#/foundation/theme/IconType';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { PatientPage } from '#/ui/components/PatientPage';
import { FloatingButtonSpace } from '#/ui/components/FloatingButtonSpace';
import { SingleActionFAB } from '#/ui/components/SingleActionFAB';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { FilePicker } from '#/ui/documents/FilePicker';
import { useOpenDocument } from '#/ui/documents/useOpenDocument';
import { useFormGuard } from '#/ui/forms/useFormGuard';
import { usePersistedInput, useRestoredInput } from '#/ui/forms/usePersistedInput';
import {
  applyEdits,
  isSavedValueEmptied,
  type ObservationEdits,
} from '#/features/carefile/observations/observationFormEntries';
import { VisitContext } from '#/features/context/VisitContext';
import { ObservationService } from './ObservationService';
import { findMissingChoice, getAnswers, hasChanged } from './woundEvaluationEntries';
import { WoundEvaluationForm } from './WoundEvaluationForm';

type Parameters = ScreenProps<'WoundEvaluationForm'>['route']['params'];

/** What is restored when the app was killed while the form was open. */
interface OpenEvaluation {
  /**
   * Keyed by template code, with one observation per edited section.
   */
  edits: ObservationEdits;
  /** The form's photos, as soon as one was added or removed. */
  photos?: Attachment[];
  /** The visit's photos when the form was opened. */
  openedPhotos: readonly Attachment[];
}

/**
 * One shared array, so that `openedPhotos` keeps its identity between renders when the wound has
 * no document.
 */
const NO_PHOTOS: Attachment[] = [];

/** Returns the form's photos, with those that were added to the visit since. */
const findPhotos = ({ photos, openedPhotos }: OpenEvaluation, present: readonly Attachment[]) =>
  photos && [...present.filter(photo => !openedPhotos.some(other => isSameFile(other, photo))), ...photos];

/** Returns an empty list until the observations have loaded. */
const useMostRecentObservations = (parameters: Parameters): Observation[] => {
  const { patientResourceId, woundConditionResourceId, carePlanResourceId } = parameters;
  const dispatch = useAppDispatch();
  const [observations, setObservations] = useState<Observation[]>([]);
  useEffect(() => {
    // Without a wound condition nothing is requested and the list stays empty. The thunk never
    // rejects, so `then` needs no `catch`.
    if (woundConditionResourceId) {
      void dispatch(
        ObservationService.findMostRecentWoundObservations(
          patientResourceId,
          woundConditionResourceId,
          carePlanResourceId,
        ),
      ).then(setObservations);
    }
  }, [dispatch, patientResourceId, woundConditionResourceId, carePlanResourceId]);
  return observations;
};

/** Returns the entries as the form was opened, and the same with the nurse's edits. */
const useEntries = ({ patientResourceId, interventionResourceId, visit }: Parameters, edits: ObservationEdits) => {
  const templates = useAppSelector(selectWoundEvaluationTemplates);
  const profile = useAppSelector(selectUserProfile);
  const language = useAppSelector(selectUserLanguage);
  const { woundEvaluations } = useContext(VisitContext);
  const stored = useAppSelector(state => selectWoundObservations(state, patientResourceId, interventionResourceId));

  const saved = useMemo(() => stored.map(({ value }) => value), [stored]);
  // An evaluation of this intervention that waits in the visit session counts as opened too, so
  // reopening the form shows it before the visit is saved. Without a profile there are no entries.
  const opened = useMemo(() => {
    const waiting = woundEvaluations?.find(other => other.interventionResourceId === interventionResourceId);
    return profile
      ? ObservationUtil.calculateFormEntries({
          templateEntries: templates,
          patientResourceId,
          interventionResourceId,
          visit,
          userProfile: profile,
          language,
          category: ObservationCategoryCode.PROCEDURE,
          observations: [...(waiting?.observations ?? []), ...saved],
        })
      : [];
  }, [templates, patientResourceId, interventionResourceId, visit, profile, language, woundEvaluations, saved]);
  // `opened` stays free of edits, as it is the base for telling whether something changed. `saved`
  // holds just the stored values, without the waiting ones.
  return { opened, entries: useMemo(() => applyEdits(opened, edits), [opened, edits]), saved };
};

/** The evaluation is saved together with the visit, so this form works offline. */
export const WoundEvaluationFormContainer = ({ route, navigation }: ScreenProps<'WoundEvaluationForm'>) => {
  const { patientResourceId, interventionResourceId, interventionName, location, visit, onSave } = route.params;
  const { t } = useTranslation();
  // Undefined without a profile, and then nothing is rendered. That return comes after the hooks,
  // which must run in the same order in each render.
  const author = useAppSelector(selectUserProfile)?.practitionerRole;
  const patient = useAppSelector(state => selectPatientById(state, patientResourceId)) ?? visit.patient;
  const mostRecentObservations = useMostRecentObservations(route.params);
  const { openAttachment } = useOpenDocument();
  // At most one document is used per intervention, the first that matches; its photos are the ones
  // shown.
  const woundDocument = visit.documents?.find(document => document.interventionResourceId === interventionResourceId);
  const openedPhotos = woundDocument?.attachment ?? NO_PHOTOS;
  // The intervention is part of the key, so each wound of a visit has its own kept input. The
  // picker gets the same place.
  const place = { visitResourceId: visit.resourceId, form: interventionResourceId };
  const kept = useRestoredInput<OpenEvaluation>(place);
  // `kept` serves as initial state only; from then on the state here is what counts.
  const [edits, setEdits] = useState<ObservationEdits>(kept?.edits ?? {});
  // Example: opened with photo A, she added B, and the visit has since received C. Present are A
  // and C, so the restored list is C, A, B. Had she removed A, it would not return, as it is in
  // the earlier `openedPhotos`. If she never touched the photos, this is undefined and the visit's
  // own are shown.
  const [chosenPhotos, setPhotos] = useState(() => kept && findPhotos(kept, openedPhotos));
  // An empty `chosenPhotos` counts as input too: she has removed every photo.
  const hasInput = chosenPhotos !== undefined || Object.keys(edits).length > 0;
  // The photos pass through `keepAttachment` before they are stored. `openedPhotos` is the current
  // list and not the restored one, since photos added meanwhile are already merged into
  // `chosenPhotos`.
  usePersistedInput(place, async (): Promise<OpenEvaluation | undefined> =>
    hasInput
      ? { edits, photos: chosenPhotos && (await Promise.all(chosenPhotos.map(keepAttachment))), openedPhotos }
      : undefined,
  );
  const { opened, entries, saved } = useEntries(route.params, edits);
  const photos = chosenPhotos ?? openedPhotos;
  const [isPickerOpen, setIsPickerOpen] = useState(false);
  // `isRefused` is set by `submit` alone. `onOpen` replaces the whole object, so the mark
  // disappears when she opens or closes a section.
  const [section, setSection] = useState<{ code?: string; isRefused?: boolean }>({});
  // Found anew in each render, so the error goes as soon as this choice is made.
  const missingChoice = findMissingChoice(entries)?.observationSetTemplateEntry.code;

  const isChanged = hasChanged([opened, openedPhotos], [entries, photos]);
  const leave = () => navigation.goBack();
  const goBack = useFormGuard(() => isChanged, leave);
  if (!author) {
    return null;
  }

  // Used when the wound has no document yet; an existing one keeps its own data and gets the new
  // photos.
  const newDocument = (): Omit<Document, 'attachment'> => ({
    ...defaultDocument(patientResourceId, author, DocumentType.NURSE_WOUND_EVALUATION),
    title: t('woundEvaluationForm.title'),
    interventionResourceId,
    visitResourceId: visit.resourceId,
  });
  const submit = () => {
    // Ignores a second press while the screen is closing.
    if (!navigation.isFocused()) {
      return;
    }
    // A message about the previous attempt would look like the result of this one.
    hideFlashMessage();
    // Opens the section concerned, so that the error appears beside its field, and leaves the form
    // open.
    if (missingChoice) {
      setSection({ code: missingChoice, isRefused: true });
      showErrorMessage({ errorKey: ErrorMessageKey.INVALID_QUESTIONNAIRE });
      return;
    }
    // Example: the saved value is 3 and she clears it. Her empty edit is removed, so the entry
    // shows 3 again, while edits that have a value stay. Nothing is passed on in this attempt.
    if (isSavedValueEmptied(entries, saved)) {
      // Saving an emptied value wouldn't delete the saved one, so this shows the saved one again.
      setEdits(edits => Object.fromEntries(Object.entries(edits).filter(([, edit]) => ObservationUtil.hasValue(edit))));
      showErrorMessage({ errorKey: ErrorMessageKey.STORED_WOUND_VALUE_EMPTIED });
      return;
    }
    void whileSaving(async () => {
      // An unchanged form just closes, without adding an evaluation to the visit.
      if (isChanged) {
        // At most one of the two documents is set. With photos left, the document is saved with
        // the full list; with none, the existing one is deleted, or both stay undefined if there
        // never was one.
        onSave({
          interventionResourceId,
          observations: getAnswers(entries),
          documentToDelete: photos.length > 0 ? undefined : woundDocument,
          documentToSave: photos.length > 0 ? { ...(woundDocument ?? newDocument()), attachment: photos } : undefined,
        });
      }
      leave();
    });
  };

  // Adding and removing both start from `photos`, so the first change copies the visit's photos
  // into `chosenPhotos`. A picker that returns nothing leaves the state alone, as even an
  // unchanged list would count as input.
  return (
    <PatientPage patientResourceId={patientResourceId} onBack={goBack}>
      <TitleWithActions
        headerText={t('woundEvaluationForm.title')}
        rightIcon={IconType.CHECKMARK}
        rightAction={submit}
      />
      <WoundEvaluationForm
        patientResourceId={patientResourceId}
        interventionName={interventionName}
        location={location}
        attachments={photos}
        onPressImage={photo => openAttachment(patientResourceId, photo, woundDocument)}
        onAttachmentRemoved={({ fileId }) => setPhotos(photos.filter(photo => photo.fileId !== fileId))}
        observationSetFormEntries={entries}
        mostRecentObservations={mostRecentObservations}
        onObservationChanged={(observation, { observationSetTemplateEntry }) =>
          setEdits(edits => ({ ...edits, [observationSetTemplateEntry.code]: observation }))
        }
        openCode={section.code}
        onOpen={code => setSection({ code })}
        error={section.isRefused && section.code === missingChoice ? t('form.validation.required') : undefined}
      />
      <FloatingButtonSpace />
      <SingleActionFAB icon={IconType.CAMERA} onPress={() => setIsPickerOpen(true)} />
      <FilePicker
        photosOnly
        isVisible={isPickerOpen}
        alreadyPresentAttachments={photos}
        place={place}
        attachmentNameSuffix={`_${patient.firstName}.${patient.lastName}_${location}`}
        onClose={() => setIsPickerOpen(false)}
        onFilesSelected={added => added.length > 0 && setPhotos([...photos, ...added])}
      />
    </PatientPage>
  );
};
