/*
 * Shows the form for one new prescription proposal for the patient from the context, and saves it.
 * Valid values are mapped to a request and sent; after success the list of proposed prescriptions
 * is fetched again and the screen is left. After a failure the nurse gets a message and stays on
 * the form. Without a patient nothing is rendered.
 */
import { useContext, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { describeFailure } from '#/core/http/transportErrors';
import { useAppDispatch } from '#/core/store/hooks';
import { InterventionRequestAPI } from '#/data/intervention/InterventionRequestAPI';
import { getProposedPrescriptions } from '#/data/intervention/interventionRequestAsyncThunks';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import {
  defaultProposedInterventionRequest,
  mapPrescriptionProposalFormToRequest,
  proposedInterventionRequestValidation,
  type PrescriptionProposal,
} from '#/foundation/records/PrescriptionProposal';
import { useLeave } from '#/ui/components/useLeave';
import { FormContainer } from '#/ui/forms/FormContainer';
import { PatientContext } from '#/features/context/PatientContext';
import { CreatePrescriptionProposal } from './CreatePrescriptionProposal';

export const PrescriptionProposalFormContainer = () => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const leave = useLeave();
  const { patientResourceId } = useContext(PatientContext);
  // Memoised, because new default values would reset the form: they contain today's date, which changes at midnight.
  const defaultValues = useMemo(
    () => patientResourceId && defaultProposedInterventionRequest(patientResourceId),
    [patientResourceId],
  );
  // This return has to follow the hooks above, which must run in every render. Without a patient
  // the memo yields the falsy id itself, so the second check also narrows the type of the default
  // values.
  if (!patientResourceId || !defaultValues) {
    return null;
  }

  // The promise resolves after a failure too, because the error is dealt with here and not passed
  // on to the form. The mapping is inside the try, so an error thrown there is reported in the
  // same way.
  const save = async (values: PrescriptionProposal) => {
    try {
      await InterventionRequestAPI.createPrescriptionProposal(mapPrescriptionProposalFormToRequest(values));
    } catch (failure) {
      console.error('[PrescriptionProposalFormContainer] No proposal created', describeFailure(failure));
      showErrorResponseMessage(ErrorMessageKey.CREATE_PRESCRIPTION_PROPOSAL, failure);
      return;
    }
    // Not awaited: the proposal already exists, so leaving needn't wait for the refreshed list.
    void dispatch(getProposedPrescriptions(patientResourceId));
    leave();
  };

  // The patient id is the key, so another patient gets a newly mounted form instead of the values
  // entered for the previous one. It is also part of the place, which therefore differs per
  // patient.
  return (
    <FormContainer<PrescriptionProposal>
      key={patientResourceId}
      patientResourceId={patientResourceId}
      title={t('prescriptionProposalForm.title')}
      defaultValues={defaultValues}
      place={{ form: `prescription.${patientResourceId}` }}
      schema={proposedInterventionRequestValidation}
      unavailableOffline
      onSubmit={save}
    >
      <CreatePrescriptionProposal />
    </FormContainer>
  );
};
