/*
 * Keeps the answers of one Katz form and saves them, either as a new evaluation or as a correction
 * of the observation in the route params. The answers are one flat object with the ratings, the
 * incontinence answer and the version of the stored record. Changes from the form are merged into
 * it, and submitting picks the create or the correct path. A new evaluation sends score and
 * incontinence together, while a correction sends only the value that the stored observation
 * holds.
 */
import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch } from '#/core/store/hooks';
import { ObservationAPI } from '#/data/observation/ObservationAPI';
import { findObservations, updateObservation } from '#/data/observation/observationAsyncThunks';
import { ACCIDENTALLY_INCONTINENT, QuestionnaireService } from '#/data/questionnaire/QuestionnaireService';
import { KatzCategory } from '#/foundation/codes/KatzCategory';
import { ObservationSet } from '#/foundation/codes/ObservationSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showInfoMessage } from '#/foundation/feedback/messages';
import { defaultKatzScore } from '#/foundation/records/KatzScore';
import type { Observation } from '#/foundation/records/Observation';
import type { ObservationMapEntry } from '#/foundation/records/ObservationMapEntry';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { KatzUtil } from '#/foundation/util/KatzUtil';
import { useVisitValues } from '#/features/carefile/observations/useVisitValues';
import { QuestionnairePage } from '#/ui/forms/QuestionnairePage';
import { useSaving } from '#/ui/forms/useSaving';
import { useStoredRecord } from '#/ui/forms/useStoredRecord';
import { KatzForm } from './KatzForm';

/** A new Katz evaluation, or the correction of a stored score or incontinence answer. */
export const KatzFormContainer = ({ route }: ScreenProps<'KatzForm'>) => {
  // The presence of an entry decides the mode throughout: without one the form creates, with one
  // it corrects.
  const { patientResourceId, observation: entry, onSaved } = route.params;
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  // May be undefined. The evaluation is then created without a visit id, and no scores are read
  // again afterwards.
  const visit = useVisitValues(patientResourceId)?.visit;
  const { save, leave } = useSaving(onSaved);
  // Builds the same shape for a new form and a stored record. Without a stored record the result
  // is the default score, incontinence false and version 0. A stored score has no boolean value,
  // so its incontinence falls back to false too.
  const readAnswers = (stored?: ObservationMapEntry) => ({
    ...(KatzUtil.getKatzScore(stored) ?? defaultKatzScore()),
    incontinence: {
      question: t('katzScreen.seriousIncontinence'),
      value: stored?.value.value?.valueBoolean ?? false,
    },
    version: stored?.value.version ?? 0,
  });
  // The form is identified by the resource id of the corrected observation, or by the patient for
  // a new evaluation, so that answers of different forms are kept apart.
  const {
    value: answers,
    change,
    update,
  } = useStoredRecord({
    place: { form: entry?.value.resourceId ?? `katz.${patientResourceId}` },
    open: () => readAnswers(entry),
    // Fetches the newest state of the corrected observation and turns it into answers. A new
    // evaluation has nothing to fetch and gives undefined, as does a record that isn't found.
    readAgain: async () => {
      const newest = entry && (await ObservationAPI.findAgain(patientResourceId, entry.value));
      return newest && readAnswers({ ...entry, value: newest });
    },
    // Only the version is compared, so different ratings alone don't make two records differ.
    isSameVersion: (one, other) => one.version === other.version,
  });
  // Takes the two other fields out, so that the score holds ratings only. The checks and the
  // formatting below rely on that.
  const { incontinence, version, ...score } = answers;

  const isIncontinence = KatzUtil.isIncontinenceObservation(entry);
  const correctedDate = entry?.value.startDate;
  // Compares with undefined, so a rating of 0 counts as an answer as well.
  const hasChanges = Object.values(score).some(rating => rating !== undefined);

  const toggleIncontinence = (value: boolean) => change({ incontinence: { ...incontinence, value } });
  // The toggle is disabled for any continence rating other than ACCIDENTALLY_INCONTINENT. It is
  // therefore switched off here as well; otherwise an earlier "yes" would remain in the answers
  // with no way to undo it.
  const answer = (category: KatzCategory, rating: number) => {
    change({ [category]: rating });
    if (category === KatzCategory.CONTINENCE && rating !== ACCIDENTALLY_INCONTINENT) {
      toggleIncontinence(false);
    }
  };

  // If creating fails, the error leaves this function before anything is read again, and the save
  // counts as failed. Reading again is an extra step for an open visit only.
  const create = async (authored: string) => {
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT_DETAIL, AnalyticsActions.CREATE_KATZ);
    await QuestionnaireService.createKatz(patientResourceId, score, incontinence, visit?.resourceId, authored);
    if (visit) {
      // The open visit shows the new score.
      const reading = await dispatch(findObservations({ patientId: patientResourceId, set: ObservationSet.KATZ }));
      // A dispatched thunk resolves even when it was rejected, so the failure has to be matched
      // here. It isn't thrown: the evaluation is already stored, and a reported error would
      // suggest that it isn't.
      if (findObservations.rejected.match(reading)) {
        // Otherwise she would evaluate again.
        showInfoMessage(t('katzScreen.katz'), t('patientFile.admin.notes.added'));
      }
    }
  };
  // Copies the stored observation and replaces only its boolean or its score string, so the other
  // fields of the value survive. The version comes from the answers and not from the entry in the
  // route params, which may be older once the record has been read again. Unwrapping turns a
  // rejected update into a thrown error that the caller can handle.
  const correct = (stored: Observation) => {
    const changes = isIncontinence
      ? { valueBoolean: incontinence.value }
      : { valueString: KatzUtil.formatKatzScore(score) };
    const observation = { ...stored, version, value: { ...stored.value, ...changes } };
    return update(() =>
      dispatch(updateObservation({ patientId: patientResourceId, observation, set: ObservationSet.BASIC })).unwrap(),
    );
  };
  // The answers are passed along with the function that sends them, so both paths share the same
  // saving steps and differ in the request and the error message.
  const submit = () => {
    if (!entry) {
      save({ answers, send: create, errorKey: ErrorMessageKey.CREATE_KATZ });
    } else {
      const errorKey = isIncontinence ? ErrorMessageKey.UPDATE_INCONTINENCE : ErrorMessageKey.UPDATE_KATZ;
      save({ answers, send: () => correct(entry.value), errorKey });
    }
  };

  return (
    <QuestionnairePage
      patientResourceId={patientResourceId}
      title={t('katzScreen.newKatz')}
      subtitle={correctedDate && DateFormatter.formatToReadableDate(correctedDate)}
      hasChanges={hasChanges}
      onLeave={leave}
      canSave={isIncontinence || KatzUtil.isValidKatzScore(score)}
      onSave={submit}
    >
      <KatzForm
        score={score}
        incontinence={incontinence}
        observation={entry}
        onAnswer={answer}
        onToggleIncontinence={toggleIncontinence}
      />
    </QuestionnairePage>
  );
};
