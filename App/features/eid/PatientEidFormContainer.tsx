import { useNavigation } from '@react-navigation/native';
import { useMemo, useState } from 'react';

import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { selectZipCities } from '#/core/referenceData/referenceDataSelectors';
import { useAppDispatch, useAppSelector, useAppStore } from '#/core/store/hooks';
import { EidNavigationService } from '#/data/eid/EidNavigationService';
import { selectEidData } from '#/data/eid/eidSelectors';
import { createOrUpdatePatientWithPhoto } from '#/data/patient/patientAsyncThunks';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import type { EidData } from '#/foundation/records/EidData';
import type { Patient, PatientCreateRequest } from '#/foundation/records/Patient';
import type { ZipCity } from '#/foundation/records/ZipCity';
import { EidDataComparer } from '#/foundation/util/EidDataComparer';
import { OtherStacksContext, useCanOpen, type OtherStack } from '#/ui/components/useCanOpen';
import { useIsMounted } from '#/ui/components/useIsMounted';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { KnownPatient } from '#/features/patient/form/KnownPatient';
import { PatientFormBaseContainer } from '#/features/patient/form/PatientFormBaseContainer';
import { fillFromCard } from './fillFromCard';
import { useContinueWithCard } from './useContinueWithCard';

const NO_STACKS: OtherStack[] = [];
const NO_ZIP_CITIES: ZipCity[] = [];

interface Props {
  eidData: EidData;
  /** The photo on the card. */
  photo?: string;
  /** Absent for a new patient. */
  original?: Patient;
  onNavigateBack: () => void;
}

const PatientEidForm = ({ eidData, photo: cardPhoto, original, onNavigateBack }: Props) => {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const navigation = useNavigation();
  const continueWithCard = useContinueWithCard();
  const zipCities = useAppSelector(selectZipCities) ?? NO_ZIP_CITIES;
  const initialValues = useMemo(() => fillFromCard(eidData, zipCities, original), [eidData, zipCities, original]);
  const isMounted = useIsMounted();

  const save = async (values: Patient | PatientCreateRequest, photo?: string) => {
    const change = original ? { original, updated: values as Patient } : { updated: values };
    try {
      const saved = await dispatch(createOrUpdatePatientWithPhoto({ ...change, photo })).unwrap();
      if (isMounted.current) {
        const patient = selectPatientById(getState(), saved.resourceId) ?? saved;
        navigation.goBack();
        EidNavigationService.navigateToVisitScreen(eidData, patient, getState());
      }
    } catch (failure) {
      showErrorResponseMessage(original ? ErrorMessageKey.UPDATE_PATIENT : ErrorMessageKey.CREATE_PATIENT, failure);
    }
  };

  return (
    // Hides links to other tabs: following one would close the form and lose its input.
    <OtherStacksContext value={NO_STACKS}>
      <PatientFormBaseContainer
        initialValues={initialValues}
        place={{ form: `card.${eidData.ssin}` }}
        // A photo that the patient already has isn't replaced.
        initialPhoto={original?.photo ? undefined : cardPhoto}
        patientInformationEditable={false}
        highlightedPatientFields={EidDataComparer.compareWithPatient(eidData, original)}
        highlightedDomicileFields={EidDataComparer.compareWithDomicile(eidData, zipCities, original)}
        zipFilter={eidData.postalCode}
        forceDiscardChangesAlert
        onSave={save}
        onNavigateBack={onNavigateBack}
        onSelectPatient={patient => continueWithCard(eidData, patient)}
      />
    </OtherStacksContext>
  );
};

/** Adds a patient from the card that was read, or completes the one in the route's parameters. */
export const PatientEidFormContainer = ({ navigation, route }: ScreenProps<'PatientEidForm'>) => {
  const eidData = useAppSelector(selectEidData);
  // Fixed while the form is open: a card that is read later belongs to somebody else.
  const [{ ssin, photo, patientResourceId }] = useState({
    ssin: eidData?.ssin,
    photo: eidData?.photo,
    ...route.params,
  });
  const openWorkList = useCanOpen()(Screens.WORKLIST_OVERVIEW);
  const goBack = () => {
    navigation.goBack();
    openWorkList?.();
  };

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
