import { useNavigation } from '@react-navigation/native';
import { useContext, useImperativeHandle, useRef, type Ref } from 'react';
import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppStore } from '#/core/store/hooks';
import { refreshPatientById, updatePatient } from '#/data/patient/patientAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { usePatient } from '#/data/patient/usePatient';
import { usePatientPhoto } from '#/data/patient/usePatientPhoto';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Patient } from '#/foundation/records/Patient';
import { TEXT_LIMIT } from '#/foundation/schema/schemaBuilders';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { PhoneUtil } from '#/foundation/util/PhoneUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { VisitContext } from '#/features/context/VisitContext';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { useConnection } from '#/ui/components/useConnection';
import { EmptyNotFoundContent } from './EmptyNotFoundContent';
import { PatientDetailView, type PatientDetailHandle } from './PatientDetailView';
import { PatientLocations } from './PatientLocations';
import type { ScrollableTab } from './ScrollableTab';
import { useCareSituation } from './useCareSituation';
import { useMappingApplication } from './useMappingApplication';

interface Props {
  patientId: string;
  ref?: Ref<ScrollableTab>;
}

const track = (action: AnalyticsActions) => MatomoTracker.trackEvent(AnalyticsCategories.PATIENT, action);

/** Opens the patient's notes in the text screen, where they stay until they are saved. */
const useNotesEditor = (patient?: Patient) => {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const store = useAppStore();

  return (initialValue = '') => {
    if (!patient) {
      return;
    }
    const { resourceId: patientResourceId } = patient;
    let seen = initialValue;
    navigation.navigate(Screens.TEXT_AREA_FORM, {
      patientResourceId,
      initialValue,
      header: t('patientDetailScreen.notes'),
      placeholder: t('patientDetailScreen.notesPlaceholder'),
      maxLength: TEXT_LIMIT,
      errorKey: ErrorMessageKey.UPDATE_PATIENT,
      onSave: async text => {
        if (text === seen) {
          // Whatever a colleague made of it meanwhile stands.
          return undefined;
        }
        // She may have been changed while the nurse was writing.
        const original = selectPatientById(store.getState(), patientResourceId) ?? patient;
        const stored = original.notes ?? '';
        // What a colleague wrote meanwhile isn't on this screen, and must not go unread.
        const notes = stored === seen || text.includes(stored) ? text : `${text}\n${stored}`;
        if (notes.length > TEXT_LIMIT) {
          seen = stored;
          const excess = notes.length - TEXT_LIMIT;
          const message = t('errorMessages.notesTooLong.message', { excess });
          showErrorMessage({ errorKey: ErrorMessageKey.NOTES_TOO_LONG, message });
          return notes;
        }
        const saving = await dispatch(updatePatient({ original, updated: { ...original, notes } }));
        if (updatePatient.rejected.match(saving)) {
          // Mostly a colleague was first: the next attempt starts from what she left.
          await dispatch(refreshPatientById(patientResourceId));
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
  const visited = useContext(VisitContext).visit?.patient;
  // Without a connection the visit may be all that is known of her.
  const patient = usePatient(patientId, false, visited?.resourceId === patientId ? visited : undefined);
  const { patientPhoto, loading } = usePatientPhoto(patientId);
  const careSituation = useCareSituation(patientId, patient);
  const { canOpenMappingApp, handleOpenMappingApp } = useMappingApplication(
    patient && PatientUtil.getDomicile(patient),
  );
  const editNotes = useNotesEditor(patient);
  const view = useRef<PatientDetailHandle>(null);
  useImperativeHandle(ref, () => ({ scrollToTop: () => view.current?.scrollToTop() }), []);

  if (!patient) {
    return (
      <EmptyNotFoundContent
        messageKey="patientDetailScreen.patientNotFound"
        showHeader={false}
        onBackButtonToggle={() => navigation.goBack()}
      />
    );
  }

  const ofPatient = { patientResourceId: patientId };
  const openPrivacy = canOpen(Screens.PRIVACY);
  const openPatientForm = canOpen(Screens.PATIENT_FORM);
  const openNoteForm = canOpen(Screens.PATIENT_NOTE_FORM);
  const openContactPersonForm = canOpen(Screens.CONTACT_PERSON_FORM);
  const openVisitForm = canOpen(Screens.CREATE_VISIT_FORM);

  const callOrShowNumbers = () => {
    track(AnalyticsActions.PHONE_SHORTKEY);
    const [number, ...others] = [patient.telephone, patient.cellphone].filter(isNotBlank);
    if (number && others.length === 0) {
      PhoneUtil.callAnonymousTo(number);
    } else {
      view.current?.scrollToPhone();
    }
  };

  return (
    <PatientDetailView
      ref={view}
      patient={patient}
      {...careSituation}
      patientPhoto={patientPhoto}
      patientPhotoLoading={loading}
      locations={<PatientLocations patientId={patientId} />}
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
          openPrivacy(ofPatient);
        })
      }
      onEdit={openPatientForm && (() => openPatientForm(ofPatient))}
      onPressFab={() => track(AnalyticsActions.PATIENT_DETAIL_FAB)}
      onPressFile={openNoteForm && (() => doWhenOnline(() => openNoteForm(ofPatient)))}
      onPressContactPerson={openContactPersonForm && (() => openContactPersonForm(ofPatient))}
      onPressNewVisit={openVisitForm && (() => openVisitForm({ patient }))}
    />
  );
};
