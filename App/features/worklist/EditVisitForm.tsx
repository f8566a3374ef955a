import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { isConflictError } from '#/core/http/transportErrors';
import { useAppDispatch } from '#/core/store/hooks';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { forgetVisitSummaries } from '#/data/workList/visitService';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { visitValidation, type Visit } from '#/foundation/records/Visit';
import { useLeave } from '#/ui/components/useLeave';
import { FormContainer } from '#/ui/forms/FormContainer';
import { useSelectedPatient } from '#/features/context/PatientContext';
import { planVisit } from '#/features/visit/planning/planVisit';
import { VisitForm } from '#/features/visit/planning/VisitForm';
import { VisitNews } from '#/features/visit/VisitNews';
import { useEndOnNewStatus } from '#/features/visit/useEndOnNewStatus';

interface Props {
  /** Fields that the form doesn't show are saved unchanged. */
  visit: Visit;
  save: (visit: Visit, originalVisit: Visit) => Promise<Visit>;
  /** For a colleague's visit. */
  isDirect?: boolean;
}

/** Changes the plan of a visit, and goes back. */
export const EditVisitForm = ({ visit: opened, save, isDirect }: Props) => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const leave = useLeave();
  // As a colleague saved it while the form was open. Her own worklist may lack it since.
  const [newer, setNewer] = useState(opened);
  const visit = newer.version > opened.version ? newer : opened;
  useSelectedPatient(visit.patient.resourceId);

  useEndOnNewStatus(visit, VisitStatus.PLANNED);

  const handleSave = async (edited: Visit) => {
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT, AnalyticsActions.UPDATE_VISIT);
    try {
      const savePlanned = (planned: Visit) => save(planned, visit);
      await dispatch(planVisit({ visit: edited, originalVisit: visit, save: savePlanned, isDirect }));
      leave();
    } catch (failure) {
      if (isConflictError(failure)) {
        // Her changes stay in the form, and can be saved with the next press.
        await VisitAPI.findById(visit.resourceId).then(setNewer, () => undefined);
      }
      showErrorResponseMessage(ErrorMessageKey.UPDATE_VISIT, failure);
    }
    // The thunks of the nurse's own worklist do this themselves. Also after a failure: the change may have arrived, and
    // only the answer been lost.
    if (isDirect) {
      dispatch(forgetVisitSummaries());
    }
  };

  return (
    <FormContainer<Visit>
      showEidConnection
      title={t('visitForm.editVisit')}
      defaultValues={visit}
      place={{ form: visit.resourceId }}
      schema={visitValidation}
      onSubmit={handleSave}
    >
      <VisitNews isPlan visit={visit} />
      <VisitForm patient={visit.patient} />
    </FormContainer>
  );
};
