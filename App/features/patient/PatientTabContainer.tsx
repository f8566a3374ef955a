/*
 * Connects the patient tab to the store, navigation and analytics, and leaves the drawing to
 * PatientDetailView. It loads the patient, photo and coverage, then turns what the nurse may open
 * into callbacks; a missing callback makes the view leave out that action. Shortcuts are tracked
 * first and then either open something or scroll the view through its ref. Notes are edited in a
 * separate text screen, whose save handler reconciles the text with the patient in the store
 * before sending an update.
 */
import { useNavigation } from '@react-navigation/native';
import { useContext, useImperativeHandle, useRef, type Ref } from 'react';
import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppStore } from '#/core/store/hooks';
import { updatePatient } from '#/data/patient/patientAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { usePatient } from '#/data/patient/usePatient';
import { usePatientPhoto } from '#/data/patient/usePatientPhoto';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Patient } from '#/foundation/records/Patient';
import { TEXT_LIMIT } from '#/foundation/schema/schemaBuilders';
import { FormUtil } from '#/foundation/util/FormUtil';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { PhoneUtil } from '#/foundation/util/PhoneUtil';
import { isNotBlank, joinTexts } from '#/foundation/util/TextUtil';
import { VisitContext } from '#/features/context/VisitContext';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { useConnection } from '#/ui/components/useConnection';
import { EmptyNotFoundContent } from './EmptyNotFoundContent';
import { PatientDetailView, type PatientDetailHandle } from './PatientDetailView';
import { PatientLocations } from './PatientLocations';
import type { ScrollableTab } from './ScrollableTab';
import { useCoverageInfo } from './useCoverageInfo';
import { useMappingApplication } from './useMappingApplication';

interface Props {
  patientId: string;
  ref?: Ref<ScrollableTab>;
}

const track = (action: AnalyticsActions) => MatomoTracker.trackEvent(AnalyticsCategories.PATIENT, action);

/** Returns a function that opens the patient's notes in the text screen, which stays open until they are saved. */
const useNotesEditor = (patient?: Patient) => {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const store = useAppStore();

  // The default covers a patient without notes, for whom the view passes undefined.
  return (initialValue = '') => {
    // The hook also runs while no patient is found, as it comes before the early return of the
    // container.
    if (!patient) {
      return;
    }
    const { resourceId: patientResourceId } = patient;
    // The text screen removes emoji, so the notes are compared without them.
    let shownNotes = FormUtil.onChangeText(initialValue);
    navigation.navigate(Screens.TEXT_AREA_FORM, {
      patientResourceId,
      form: `notes.${patientResourceId}`,
      initialValue: shownNotes,
      header: t('patientDetailScreen.notes'),
      placeholder: t('patientDetailScreen.notesPlaceholder'),
      errorKey: ErrorMessageKey.UPDATE_PATIENT,
      // Ends in one of three ways: undefined when there is nothing more to do, the joined notes
      // when they are too long to store, or a throw with the payload of the rejected update.
      onSave: async text => {
        // The patient may have been changed while the nurse was writing.
        const original = selectPatientById(store.getState(), patientResourceId) ?? patient;
        // Cleaned in the same way as the shown notes. Otherwise an emoji in the stored text would
        // look like a change.
        const stored = FormUtil.onChangeText(original.notes);
        // Takes three versions: what was written, what the writing started from, and what is
        // stored now. The middle one is needed to tell the nurse's own changes from those made
        // elsewhere.
        const notes = joinTexts(text, shownNotes, stored);
        // Nothing is sent when the result equals the cleaned stored text, so opening and saving
        // unchanged notes causes no update.
        if (notes === stored) {
          return undefined;
        }
        // A text of exactly TEXT_LIMIT characters is still accepted.
        if (notes.length > TEXT_LIMIT) {
          // The returned notes already take the stored text into account, so that text becomes the
          // starting point for the next save. Keeping the old one would make the same stored
          // changes count as new again.
          shownNotes = stored;
          // If joining changed nothing, the nurse's own text is too long and the general limit is
          // given. Otherwise the message tells how much to cut: with a limit of 500, joined notes
          // of 520 characters give an excess of 20.
          const message =
            notes === text
              ? t('form.validation.string.maxLength', { limit: TEXT_LIMIT })
              : t('errorMessages.notesTooLong.message', { excess: notes.length - TEXT_LIMIT });
          showErrorMessage({ errorKey: ErrorMessageKey.NOTES_TOO_LONG, message });
          return notes;
        }
        // Builds on the latest record, so other fields changed in the meantime are kept.
        const saving = await dispatch(updatePatient({ original, updated: { ...original, notes } }));
        // Dispatching a thunk resolves even when it is rejected, so the failure has to be detected
        // here and thrown by hand.
        if (updatePatient.rejected.match(saving)) {
          throw saving.payload;
        }
        return undefined;
      },
    });
  };
};

export const PatientTabContainer = ({ patientId, ref }: Props) => {
  const navigation = useNavigation();
  const canOpen = useCanOpen();
  const { doWhenOnline } = useConnection();
  // The current visit can belong to another patient, so its record is passed on only when the ids
  // match.
  const visitPatient = useContext(VisitContext).visit?.patient;
  // Offline, the visit may be the only source of the patient's data.
  const patient = usePatient(patientId, false, visitPatient?.resourceId === patientId ? visitPatient : undefined);
  const { patientPhoto, loading } = usePatientPhoto(patientId);
  const coverageInfo = useCoverageInfo(patientId, patient);
  const { canOpenMappingApp, handleOpenMappingApp } = useMappingApplication(
    patient && PatientUtil.getDomicile(patient),
  );
  const editNotes = useNotesEditor(patient);
  const view = useRef<PatientDetailHandle>(null);
  // The empty dependency array is fine here, because `view.current` is read at the time of the
  // call. Without a mounted view the call does nothing.
  useImperativeHandle(ref, () => ({ scrollToTop: () => view.current?.scrollToTop() }), []);

  // Must stay below all hooks, which have to run in the same order on each render, with or without
  // a patient.
  if (!patient) {
    return (
      <EmptyNotFoundContent
        messageKey="patientDetailScreen.patientNotFound"
        showHeader={false}
        onBackButtonToggle={() => navigation.goBack()}
      />
    );
  }

  const patientParams = { patientResourceId: patientId };
  // Each of these is either a function that opens the screen or a falsy value. The `&&` in the
  // props below passes the falsy value on, so no callback reaches the view.
  const openPrivacy = canOpen(Screens.PRIVACY);
  const openPatientForm = canOpen(Screens.PATIENT_FORM);
  const openNoteForm = canOpen(Screens.PATIENT_NOTE_FORM);
  const openContactPersonForm = canOpen(Screens.CONTACT_PERSON_FORM);
  const openVisitForm = canOpen(Screens.CREATE_VISIT_FORM);

  // Calls directly only if there is exactly one number. With a telephone and a cellphone the nurse
  // has to choose, and with neither the phone section shows that they are blank, so both cases
  // scroll there.
  const callOrShowNumbers = () => {
    track(AnalyticsActions.PHONE_SHORTKEY);
    const [number, ...others] = [patient.telephone, patient.cellphone].filter(isNotBlank);
    if (number && others.length === 0) {
      PhoneUtil.callAnonymousTo(number);
    } else {
      view.current?.scrollToPhone();
    }
  };

  // Only the note form is wrapped in `doWhenOnline`; the other forms open without that check.
  return (
    <PatientDetailView
      ref={view}
      patient={patient}
      {...coverageInfo}
      patientPhoto={patientPhoto}
      patientPhotoLoading={loading}
      locations={<PatientLocations patientResourceId={patientId} />}
      onNotesPressed={editNotes}
      onPressLocation={
        canOpenMappingApp
          ? () => {
              track(AnalyticsActions.LOCATION_SHORTKEY);
              void handleOpenMappingApp();
            }
          : undefined
      }
      onPressPhone={callOrShowNumbers}
      onPressContacts={() => {
        track(AnalyticsActions.CONTACT_SHORTKEY);
        view.current?.scrollToContacts();
      }}
      onPressPrivacy={
        openPrivacy &&
        (() => {
          track(AnalyticsActions.PRIVACY_SHORTKEY);
          openPrivacy(patientParams);
        })
      }
      onEdit={openPatientForm && (() => openPatientForm(patientParams))}
      onPressFab={() => track(AnalyticsActions.PATIENT_DETAIL_FAB)}
      onPressFile={openNoteForm && (() => doWhenOnline(() => openNoteForm(patientParams)))}
      onPressContactPerson={openContactPersonForm && (() => openContactPersonForm(patientParams))}
      onPressNewVisit={openVisitForm && (() => openVisitForm({ patient }))}
    />
  );
};
