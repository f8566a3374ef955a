/*
 * Edits one observation, or both of a blood pressure, and saves to one of two places. Values of a
 * visit that can still be saved today are put into that visit; others are updated on the server.
 * The form shows the opened or default observations, overlaid by the edits, which are stored by
 * position. Those edits are also handed to the persisted input and restored from it. Server
 * updates and deletions run for all observations in parallel, and the form is left only if each
 * one succeeded.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { DELETE_PARAMETERS } from '#/core/accessRights/accessRightLists';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { isConflictError } from '#/core/http/transportErrors';
import { selectVitalParameterTemplates } from '#/core/referenceData/observationTemplatesSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectUserLanguage, selectUserProfile } from '#/core/user/userSelectors';
import { ObservationAPI } from '#/data/observation/ObservationAPI';
import { deleteObservation, updateObservation } from '#/data/observation/observationAsyncThunks';
import { isBloodPressureCode } from '#/foundation/codes/observationCodes';
import { ObservationSet } from '#/foundation/codes/ObservationSet';
import { showDiscardChangesAlert } from '#/foundation/feedback/alerts';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage, showErrorResponseMessage, showInfoMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import type { Observation } from '#/foundation/records/Observation';
import { removeEmptySpecificationValueStrings } from '#/foundation/records/ObservationSetFormEntry';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { useConnection } from '#/ui/components/useConnection';
import { useLeave } from '#/ui/components/useLeave';
import { useHasAccess } from '#/features/context/useHasAccess';
import { keepChanges } from '#/foundation/util/keepChanges';
import { QuestionnairePage } from '#/ui/forms/QuestionnairePage';
import { usePersistedInput, useRestoredInput } from '#/ui/forms/usePersistedInput';
import { ObservationDetailsForm } from './ObservationDetailsForm';
import { putIntoVisit, type ObservationEdits } from './observationFormEntries';
import { useVisitValues } from './useVisitValues';

/** The nurse's changes by their position in the form. */
type Edits = Readonly<Record<number, Observation>>;

/** What is restored when the app was killed while a stored value was being corrected. */
interface Correction {
  /** The value as it was when the nurse began. */
  opened: Observation[];
  /**
   * The positions refer to opened, so the two must be kept and restored together.
   */
  edits: Edits;
}

/**
 * Changes the key from position to code, since a position has a meaning only in this form. If two
 * edits had the same code, only the later one would remain.
 */
const getEditsByCode = (edits: Edits): ObservationEdits =>
  Object.fromEntries(Object.values(edits).map(observation => [observation.code[0]?.code, observation]));

/** One value, or both of a blood pressure: entered in the open visit, or corrected on the server. */
export const ObservationDetailsFormContainer = ({ route, navigation }: ScreenProps<'ObservationDetailsForm'>) => {
  const { patientResourceId, observationKey, observation: given, onSaved } = route.params;
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { doWhenOnline } = useConnection();
  const leave = useLeave();
  const canDelete = useHasAccess(DELETE_PARAMETERS);
  const templates = useAppSelector(selectVitalParameterTemplates);
  const profile = useAppSelector(selectUserProfile);
  const language = useAppSelector(selectUserLanguage);
  const values = useVisitValues(patientResourceId);
  const visit = values?.visit;

  // Turns an absent, single or array parameter into a list. The memo keeps the list's identity, on
  // which the memo of untouched depends.
  const chosen = useMemo(() => [given ?? []].flat(), [given]);
  // An earlier value is corrected on the server, and that of a visit that can't be saved any more.
  const isOfVisit =
    visit !== undefined &&
    VisitUtil.canSaveToday(visit) &&
    chosen.every(observation =>
      values?.vitalSignsObservations?.some(own => ObservationUtil.isSameObservation(own, observation)),
    );
  // For a new value, chosen is empty and every holds, so it counts as part of the visit whenever
  // that can be saved. No correction is kept then, nor when the first observation has no
  // resourceId.
  const correctedId = isOfVisit ? undefined : chosen[0]?.resourceId;
  const correction = correctedId ? { form: correctedId } : undefined;
  const kept = useRestoredInput<Correction>(correction);
  const [edits, setEdits] = useState(kept?.edits ?? {});
  // Restored edits belong to the observations they were made on, so those take precedence over the
  // ones from the route.
  const opened = kept?.opened ?? chosen;
  const isChanged = Object.keys(edits).length > 0;
  // A value of the visit is restored in the form for all of them, which the visit offers to open.
  usePersistedInput(isOfVisit ? values?.place : correction, () => {
    // Only an edit makes the input worth keeping; an untouched form gives undefined.
    const input: Correction | ObservationEdits = isOfVisit ? getEditsByCode(edits) : { opened, edits };
    return isChanged ? input : undefined;
  });

  const isNew = opened.length === 0;
  // Doesn't depend on edits, so typing doesn't rebuild the defaults. Blood pressure passes the
  // templates of both values, another parameter only its own key. Without a profile the list is
  // empty, and saving stays disabled.
  const untouched = useMemo(() => {
    const keys = isBloodPressureCode(observationKey.code)
      ? templates.filter(({ code }) => isBloodPressureCode(code))
      : [observationKey];
    return profile
      ? ObservationUtil.copyOrDefaultObservation(opened, {
          templateEntry: observationKey,
          patientResourceId,
          templateEntries: keys,
          userProfile: profile,
          language,
          visit,
        })
      : [];
  }, [opened, observationKey, patientResourceId, templates, profile, language, visit]);
  // An edit replaces the whole observation at its position: with an edit at 1 only, position 0
  // still shows the untouched one.
  const observations = untouched.map((observation, position) => edits[position] ?? observation);
  const entries = observations.map(observation => ({
    observation,
    observationSetTemplateEntry: templates.find(({ code }) => code === observation.code[0]?.code) ?? observationKey,
  }));

  // The length check is needed because every is true for an empty list.
  const isComplete = observations.length > 0 && observations.every(ObservationUtil.hasValue);
  // Wider than isChanged, which decides what is persisted: a new value or a given array counts as
  // a change from the start.
  const hasChanges = isNew || Array.isArray(given) || isChanged;

  const goBack = () => navigation.goBack();

  // Builds on the latest edits. Two updates can finish within one render, and spreading the edits
  // of that render would lose the first result.
  const change = (position: number, observation: Observation) =>
    setEdits(others => ({ ...others, [position]: observation }));

  // Resolves to whether the observation was stored. A dispatched thunk resolves even when it was
  // rejected, so the result must be matched rather than caught.
  const update = async (observation: Observation, position: number) => {
    MatomoTracker.trackEvent(AnalyticsCategories.OBSERVATIONS, AnalyticsActions.UPDATE);
    const result = await dispatch(
      updateObservation({ patientId: patientResourceId, observation, set: ObservationSet.BASIC }),
    );
    if (updateObservation.rejected.match(result)) {
      showErrorResponseMessage(ErrorMessageKey.UPDATE_VITAL_PARAMETER, result.payload);
      // Only a conflict needs the newest version. If that can't be loaded either, the edit stays
      // as it is.
      const newest = isConflictError(result.payload)
        ? await ObservationAPI.findAgain(patientResourceId, observation).catch(() => undefined)
        : undefined;
      if (newest) {
        // Somebody else saved first: the next attempt starts from that version.
        change(position, keepChanges(observation, untouched[position]!, newest));
      }
      return false;
    }
    // If the other blood pressure value fails, a retry sends both again and needs this one's new version.
    change(position, result.payload.observations[0] ?? observation);
    return true;
  };
  const updateAll = async () => {
    // Sends the unedited observations too. With results of true and false, the form stays open and
    // onSaved isn't called.
    const results = await Promise.all(observations.map(update));
    if (results.every(Boolean)) {
      onSaved?.();
      leave();
    }
  };
  const submit = () => {
    // Ignores a press that comes when the screen has already lost focus, for instance while it is
    // closing after an earlier one.
    if (!navigation.isFocused()) {
      return;
    }
    if (values && isOfVisit) {
      // The filter runs on positions, so the helper must return the entries in the same number and
      // order. With an edit at 1 only, just the second observation goes into the visit.
      const entered = removeEmptySpecificationValueStrings(entries)
        .filter((_, position) => edits[position])
        .map(({ observation }) => observation);
      values.setVitalSignsObservations(putIntoVisit(values.vitalSignsObservations ?? [], entered));
      showInfoMessage(t('vitalParametersOverviewScreen.title'), t('vitalParametersOverviewScreen.savedWithVisit'));
      onSaved?.();
      goBack();
    } else if (isNew) {
      // Reached when no visit can take the new value. There is nothing on the server to correct
      // either, so it is refused with a message.
      showErrorMessage({ errorKey: ErrorMessageKey.ADD_PARAMETER_NOT_ON_VISIT });
    } else {
      doWhenOnline(() => void whileSaving(updateAll));
    }
  };

  const remove = async (observation: Observation) => {
    MatomoTracker.trackEvent(AnalyticsCategories.OBSERVATIONS, AnalyticsActions.DELETE);
    // A visit value without a resourceId needs no request. Reporting success lets removeAll take
    // it out of the visit.
    if (!observation.resourceId && isOfVisit) {
      return true;
    }
    const result = await dispatch(deleteObservation({ patientId: patientResourceId, observation }));
    if (deleteObservation.rejected.match(result)) {
      showErrorResponseMessage(ErrorMessageKey.DELETE_VITAL_PARAMETER, result.payload);
      return false;
    }
    return true;
  };
  const removeAll = async () => {
    const results = await Promise.all(observations.map(remove));
    // Takes out only what was deleted: with results of true and false, the first observation is
    // removed from the visit's values and the form stays open.
    values?.removeVitalSigns(observations.filter((_, position) => results[position]));
    if (results.every(Boolean)) {
      leave();
    }
  };
  const askToDelete = () =>
    doWhenOnline(() =>
      showDiscardChangesAlert({
        title: t('vitalParametersDetailFormScreen.deleteWarningTitle'),
        message: t('vitalParametersDetailFormScreen.deleteWarningMessage'),
        onConfirm: () => void whileSaving(removeAll),
      }),
    );

  // The page stays usable offline because putting a value into the visit doesn't go through
  // doWhenOnline, whereas corrections and deletions do.
  return (
    <QuestionnairePage
      patientResourceId={patientResourceId}
      title={ObservationFormatter.formatTitle(observationKey)}
      hasChanges={hasChanges}
      onLeave={goBack}
      canSave={isComplete}
      onSave={submit}
      unavailableOffline={false}
    >
      <ObservationDetailsForm
        patientResourceId={patientResourceId}
        entries={entries}
        unit={observationKey.unit}
        showNames={observations.length > 1 || Array.isArray(given)}
        onChangeObservation={change}
        isNew={isNew}
        onDelete={canDelete ? askToDelete : undefined}
      />
    </QuestionnairePage>
  );
};
