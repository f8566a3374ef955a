import { useMemo, useState } from 'react';

import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { selectZipCities } from '#/core/referenceData/referenceDataSelectors';
import { useAppDispatch, useAppSelector, useAppStore } from '#/core/store/hooks';
import { EidNavigationService } from '#/data/eid/EidNavigationService';
import { selectEidData } from '#/data/eid/eidSelectors';
import { createOrUpdatePatientWithPhoto, refreshPatientById } from '#/data/patient/patientAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { EidData } from '#/foundation/records/EidData';
import type { Patient, PatientCreateRequest } from '#/foundation/records/Patient';
import type { ZipCity } from '#/foundation/records/ZipCity';
import { EidDataComparer } from '#/foundation/util/EidDataComparer';
import { OpenStacks, useCanOpen, type OpenStack } from '#/ui/components/useCanOpen';
import { useIsOpen } from '#/ui/components/useIsOpen';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { KnownPatient } from '#/features/patient/form/KnownPatient';
import { PatientFormBaseContainer } from '#/features/patient/form/PatientFormBaseContainer';
import { fillFromCard } from './fillFromCard';
import { useCardFor } from './useCardFor';

const NO_STACKS: OpenStack[] = [];
const NO_ZIP_CITIES: ZipCity[] = [];

interface Props {
  eidData: EidData;
  /** Its picture. */
  photo?: string;
  /** Absent for a new patient. */
  original?: Patient;
  onNavigateBack: () => void;
}

const PatientEidForm = ({ eidData, photo: cardPhoto, original, onNavigateBack }: Props) => {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const goOnFor = useCardFor();
  const zipCities = useAppSelector(selectZipCities) ?? NO_ZIP_CITIES;
  const initialValues = useMemo(() => fillFromCard(eidData, zipCities, original), [eidData, zipCities, original]);
  const isOpen = useIsOpen();

  const save = async (values: Patient | PatientCreateRequest, photo?: string) => {
    const change = original ? { original, updated: values as Patient } : { updated: values };
    try {
      const saved = await dispatch(createOrUpdatePatientWithPhoto({ ...change, photo })).unwrap();
      if (isOpen.current) {
        const patient = selectPatientById(getState(), saved.resourceId) ?? saved;
        EidNavigationService.navigateToVisitScreen(eidData, patient, getState(), true);
      }
    } catch (failure) {
      showErrorResponseMessage(original ? ErrorMessageKey.UPDATE_PATIENT : ErrorMessageKey.CREATE_PATIENT, failure);
      if (original) {
        // Mostly a colleague was first: the next attempt starts from what she left.
        await dispatch(refreshPatientById(original.resourceId));
      }
    }
  };

  return (
    // Ways to other tabs would take the form away, with what was entered.
    <OpenStacks value={NO_STACKS}>
      <PatientFormBaseContainer
        initialValues={initialValues}
        // The picture of a patient who has one is hers already, or wasn't asked for.
        initialPhoto={original?.photo ? undefined : cardPhoto}
        patientInformationEditable={false}
        highlightedPatientFields={EidDataComparer.compareWithPatient(eidData, original)}
        highlightedDomicileFields={EidDataComparer.compareWithDomicile(eidData, zipCities, original)}
        zipFilter={eidData.postalCode}
        forceDiscardChangesAlert
        onSave={save}
        onNavigateBack={onNavigateBack}
        onSelectPatient={patient => goOnFor(eidData, patient)}
      />
    </OpenStacks>
  );
};

/** Makes a patient of the card that was read, or completes the one that is named with it. */
export const PatientEidFormContainer = ({ navigation, route }: ScreenProps<'PatientEidForm'>) => {
  const eidData = useAppSelector(selectEidData);
  // One card and one patient as long as the form is open: what comes later belongs to somebody else.
  const [{ ssin, photo, patientResourceId }] = useState({
    ssin: eidData?.ssin,
    photo: eidData?.photo,
    ...route.params,
  });
  const openWorkList = useCanOpen()(Screens.WORKLIST_OVERVIEW);
  const goBack = () => (openWorkList ?? navigation.goBack)();

  if (!eidData || eidData.ssin !== ssin) {
    return <EmptyNotFoundContent messageKey="createPatientForm.patientDataLost" onBackButtonToggle={goBack} />;
  }
  const props = { eidData, photo, onNavigateBack: goBack };
  return patientResourceId ? (
    <KnownPatient patientResourceId={patientResourceId} onBack={goBack}>
      {patient => <PatientEidForm {...props} original={patient} />}
    </KnownPatient>
  ) : (
    <PatientEidForm {...props} />
  );
};
