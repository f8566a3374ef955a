/*
 * Builds the form entries from the templates, the open visit and the nurse's edits, and writes the
 * result back into the visit on saving. Templates and visit values yield the untouched entries,
 * and the edits are laid over them; the form shows the outcome and reports each change as a new
 * edit. Edits are also handed to usePersistedInput under the visit's place, from which they are
 * restored when the form opens again. Saving checks the entries first, then updates the visit and
 * leaves the screen.
 */
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { loadObservationTemplates } from '#/core/referenceData/observationTemplatesAsyncThunks';
import { selectVitalParameterTemplates } from '#/core/referenceData/observationTemplatesSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectUserLanguage, selectUserProfile } from '#/core/user/userSelectors';
import { selectObservationsByVisit } from '#/data/observation/observationSelectors';
import { ObservationCategoryCode } from '#/foundation/codes/ObservationCategoryCode';
import { EVALUATIONS_CODES } from '#/foundation/codes/observationCodes';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage, showErrorResponseMessage, showInfoMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import { removeEmptySpecificationValueStrings } from '#/foundation/records/ObservationSetFormEntry';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { Spinner } from '#/ui/components/Spinner';
import { usePersistedInput, useRestoredInput } from '#/ui/forms/usePersistedInput';
import { QuestionnairePage } from '#/ui/forms/QuestionnairePage';
import { ObservationForm } from './ObservationForm';
import {
  applyEdits,
  isBloodPressureComplete,
  isSavedValueEmptied,
  putIntoVisit,
  type ObservationEdits,
} from './observationFormEntries';
import { useVisitValues } from './useVisitValues';

/** The daily sync loads the templates. This loads them for a nurse who opens the form before the first sync. */
const useTemplates = () => {
  const dispatch = useAppDispatch();
  const templates = useAppSelector(selectVitalParameterTemplates);
  const [attempt, setAttempt] = useState(0);
  // The number of the last attempt that ended. It starts at -1, so that attempt 0 counts as
  // running from the first render and the form shows a spinner, not a failure.
  const [endedAttempt, setEndedAttempt] = useState(-1);
  const isMissing = templates.length === 0;

  // Requests the templates only while there are none. The promise of a dispatched thunk resolves
  // even after a failure, so the end of the attempt is recorded in both cases, and the rejected
  // result has to be recognised by match.
  useEffect(() => {
    if (isMissing) {
      void dispatch(loadObservationTemplates()).then(result => {
        if (loadObservationTemplates.rejected.match(result)) {
          showErrorResponseMessage(ErrorMessageKey.GET_TEMPLATES, result.payload);
        }
        setEndedAttempt(attempt);
      });
    }
  }, [dispatch, isMissing, attempt]);

  // An attempt that ended while templates are still missing counts as failed, even if the request
  // succeeded with an empty list. After attempt 0 has ended both numbers are 0; reload raises
  // attempt to 1, which clears the failure and, as a dependency, starts the effect again.
  return {
    templates,
    hasFailed: isMissing && endedAttempt === attempt,
    reload: () => setAttempt(attempt + 1),
  };
};

/** The vital parameters of the open visit. They are saved with the visit, so the form works offline. */
export const ObservationFormContainer = ({ route, navigation }: ScreenProps<'ObservationForm'>) => {
  const { patientResourceId } = route.params;
  const { t } = useTranslation();
  const { templates, hasFailed, reload } = useTemplates();
  const profile = useAppSelector(selectUserProfile);
  const language = useAppSelector(selectUserLanguage);
  const values = useVisitValues(patientResourceId);
  // Without an open visit all three are undefined. The form can still be shown then, but submit
  // refuses to save.
  const { visit, vitalSignsObservations, place } = values ?? {};
  const saved = useAppSelector(state => selectObservationsByVisit(state, patientResourceId, visit?.resourceId));
  // Changed observations by code, apart from the entries. The restored input serves only as the
  // initial state: useState ignores the argument on later renders.
  const [edits, setEdits] = useState(useRestoredInput<ObservationEdits>(place) ?? {});
  // Counts touched codes, not differences: a value that was changed and then typed back still
  // counts as a change.
  const isChanged = Object.keys(edits).length > 0;
  usePersistedInput(place, () => (isChanged ? edits : undefined));

  // Kept apart from the edits, so that typing reruns only applyEdits and not this calculation.
  // Templates with a code in EVALUATIONS_CODES are left out. Until there is a profile the list is
  // empty, which also disables saving.
  const untouched = useMemo(
    () =>
      profile
        ? ObservationUtil.calculateFormEntries({
            templateEntries: templates.filter(({ code }) => !EVALUATIONS_CODES.includes(code)),
            patientResourceId,
            visit,
            userProfile: profile,
            language,
            category: ObservationCategoryCode.VITAL_SIGNS,
            observations: vitalSignsObservations,
          })
        : [],
    [templates, patientResourceId, visit, profile, language, vitalSignsObservations],
  );
  const entries = useMemo(() => applyEdits(untouched, edits), [untouched, edits]);

  const goBack = () => navigation.goBack();

  const submit = () => {
    // Ignores a second press while the screen is closing.
    if (!navigation.isFocused()) {
      return;
    }
    // The checks run in order and the first that fails shows its message and ends the submit, with
    // the edits kept. The visit must be checked first, because the saving branch relies on values
    // being present.
    if (!values) {
      showErrorMessage({ errorKey: ErrorMessageKey.ADD_PARAMETER_NOT_ON_VISIT });
    } else if (isSavedValueEmptied(entries, saved)) {
      showErrorMessage({ errorKey: ErrorMessageKey.STORED_PARAMETER_EMPTIED });
    } else if (!isBloodPressureComplete(entries)) {
      showErrorMessage({ errorKey: ErrorMessageKey.BLOOD_PRESSURE_REQUIRED });
    } else {
      void whileSaving(async () => {
        MatomoTracker.trackEvent(AnalyticsCategories.VISIT_DETAIL, AnalyticsActions.ADD_PARAMETER);
        const entered = removeEmptySpecificationValueStrings(entries).map(({ observation }) => observation);
        // Replaces the visit's observations with the merged list. A visit without vital signs
        // starts from an empty list.
        values.setVitalSignsObservations(
          putIntoVisit(vitalSignsObservations ?? [], ObservationUtil.adoptSavedIdentity(entered, saved)),
        );
        // In the visit, she sees them at once.
        if (isChanged && navigation.getState().routes.at(-2)?.name !== Screens.VISIT_DETAIL) {
          // The route at -2 is the screen below this one, which goBack reveals, so it has to be
          // read before going back. Without edits there is nothing to announce, and the form
          // closes without this message.
          showInfoMessage(t('vitalParametersOverviewScreen.title'), t('vitalParametersOverviewScreen.savedWithVisit'));
        }
        goBack();
      });
    }
  };

  const renderBody = () => {
    if (entries.length > 0) {
      return (
        <ObservationForm
          patientResourceId={patientResourceId}
          entries={entries}
          onChangeObservation={(code, observation) => setEdits(others => ({ ...others, [code]: observation }))}
        />
      );
    }
    // Reached only without entries, so a failed load never hides a form that can be filled in. The
    // spinner also covers the time in which templates exist but the profile doesn't.
    return hasFailed ? <LoadFailed onRetry={reload} /> : <Spinner />;
  };

  return (
    <QuestionnairePage
      patientResourceId={patientResourceId}
      title={t('vitalParametersOverviewScreen.title')}
      hasChanges
      onLeave={goBack}
      canSave={entries.length > 0}
      onSave={submit}
      unavailableOffline={false}
    >
      {renderBody()}
    </QuestionnairePage>
  );
};
