/*
 * Connects the prescription list to the store, the loading and the navigation. The load only fills
 * the store; what is shown comes from the selectors, so stored prescriptions can be on screen
 * before a load ends or after it fails. The tenant's feature flag for proposals decides three
 * things together: whether they are read, whether they are listed and whether the button to create
 * one can appear.
 */
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { NavigationService } from '#/core/navigation/NavigationService';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectHasPrescriptionProposalFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { getActivePrescriptions, getProposedPrescriptions } from '#/data/intervention/interventionRequestAsyncThunks';
import {
  selectInterventionRequestsForPatient,
  selectProposedInterventionRequestsForPatient,
} from '#/data/intervention/interventionRequestSelectors';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { IconType } from '#/foundation/theme/IconType';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { PatientPage } from '#/ui/components/PatientPage';
import { FloatingButtonSpace } from '#/ui/components/FloatingButtonSpace';
import { SingleActionFAB } from '#/ui/components/SingleActionFAB';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { useStyles } from '#/ui/styles/useStyles';
import { PrescriptionOverview } from './PrescriptionOverview';

/** Loads the prescriptions, and if wanted the proposals, into the store. */
const usePrescriptionsLoad = (patientResourceId: string, withProposals: boolean) => {
  const dispatch = useAppDispatch();
  // The callback stays the same between renders until the patient or the flag changes, so the hook
  // isn't handed a new load each time.
  return useFocusedLoad(
    useCallback(async () => {
      const reads = [getActivePrescriptions, ...(withProposals ? [getProposedPrescriptions] : [])];
      // Both reads run at the same time. A dispatched thunk resolves even when its request fails,
      // so `Promise.all` waits for both, and a failure has to be looked up in
      // `meta.requestStatus`.
      const results = await Promise.all(reads.map(read => dispatch(read(patientResourceId))));
      const failed = results.find(({ meta }) => meta.requestStatus === 'rejected');
      if (failed) {
        // Turns the rejected read into a failure of the whole load. If both reads fail, the one
        // for active prescriptions is reported, as it comes first in `reads`. A read that
        // succeeded has still been dispatched to the store.
        throw failed.payload;
      }
      return true;
    }, [dispatch, patientResourceId, withProposals]),
    { errorKey: ErrorMessageKey.PRESCRIPTIONS },
  );
};

/** A patient's prescriptions and proposals. Offline, it shows those in the store. */
export const PrescriptionOverviewContainer = ({ route }: ScreenProps<'PrescriptionOverview'>) => {
  const { patientResourceId } = route.params;
  const { t } = useTranslation();
  const { flexContainer } = useStyles();
  const canPerformOnline = useCanPerformOnline();
  const hasProposals = useAppSelector(selectHasPrescriptionProposalFeatureFlag);
  const prescriptions = useAppSelector(state => selectInterventionRequestsForPatient(state, patientResourceId));
  const proposals = useAppSelector(state => selectProposedInterventionRequestsForPatient(state, patientResourceId));
  const { status, isLoading, isOutdated, reload } = usePrescriptionsLoad(patientResourceId, hasProposals);

  const hasFailed = status === 'failed' || isOutdated;
  // Proposals still in the store don't count while the feature is off. The list gets an empty
  // array for them then, so counting them would show a blank list instead of the empty state.
  const isListed = prescriptions.length > 0 || (hasProposals && proposals.length > 0);

  // Stored rows take precedence over the state of the load: the list stays during a reload and
  // after a failure. Only without rows does the failure, or else the empty state, fill the page.
  const renderList = () => {
    if (isListed) {
      return (
        <PrescriptionOverview
          prescriptions={prescriptions}
          proposedPrescriptions={hasProposals ? proposals : []}
          loading={isLoading}
          handleRefresh={reload}
        />
      );
    }
    return hasFailed ? (
      <LoadFailed message={getErrorMessage(ErrorMessageKey.PRESCRIPTIONS)} onRetry={reload} />
    ) : (
      <ListEmptyComponent
        icon={IconType.PRESCRIPTION}
        loading={status === 'loading' || isLoading}
        label={t('prescriptionsScreen.noPrescriptionsFound')}
      />
    );
  };

  // The inline failure is for a list that is still shown, since `renderList` already shows the
  // failure when there are no rows. Offline it is left out, and so is the button for a new
  // proposal.
  return (
    <PatientPage patientResourceId={patientResourceId}>
      <View style={flexContainer}>
        {renderList()}
        {hasProposals && canPerformOnline && (
          <>
            <FloatingButtonSpace />
            <SingleActionFAB
              icon={IconType.ADD}
              onPress={() => NavigationService.navigate(Screens.CREATE_PRESCRIPTION_PROPOSAL)}
            />
          </>
        )}
      </View>
      {isListed && hasFailed && canPerformOnline && <LoadFailed inline message={t('reloadFailed')} onRetry={reload} />}
    </PatientPage>
  );
};
