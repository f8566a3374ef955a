import { useTranslation } from 'react-i18next';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { useAppDispatch } from '#/core/store/hooks';
import { forgetVisitSummaries } from '#/data/workList/visitService';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { visitValidation, type Visit } from '#/foundation/records/Visit';
import { useLeave } from '#/ui/components/useLeave';
import { FormContainer } from '#/ui/forms/FormContainer';
import { useSelectedPatient } from '#/features/context/PatientContext';
import { planVisit } from '#/features/visit/planning/planVisit';
import { VisitForm } from '#/features/visit/planning/VisitForm';

interface Props {
  /** Fields that the form doesn't show are saved unchanged. */
  visit: Visit;
  save: (visit: Visit) => Promise<Visit>;
  /** For a colleague's visit. */
  isDirect?: boolean;
}

/** Changes the plan of a visit, and goes back. */
export const EditVisitForm = ({ visit, save, isDirect }: Props) => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const leave = useLeave();
  useSelectedPatient(visit.patient.resourceId);

  const handleSave = async (edited: Visit) => {
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT, AnalyticsActions.UPDATE_VISIT);
    try {
      await dispatch(planVisit({ visit: edited, originalVisit: visit, save, isDirect }));
      leave();
    } catch (failure) {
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
      <VisitForm patient={visit.patient} />
    </FormContainer>
  );
};
