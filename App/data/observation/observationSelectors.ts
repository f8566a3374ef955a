/*
 * Derives what the screens show of observations from the stored lists and the changes that still
 * wait in the offline queue. `selectPatientObservations` replays the queue over the stored lists
 * in order, and the other selectors of observations build on its result, so an unsent change shows
 * up in each of them. From there they narrow down by patient, code, visit or wound. The selectors
 * for an intervention's wound and for a visit also drop, by way of `isOwnValue`, earlier values
 * that the nurse doesn't correct in the open visit.
 */
import { createSelector } from '@reduxjs/toolkit';
import equal from 'fast-deep-equal/es6';
import {
  selectVitalParameterTemplates,
  selectWoundEvaluationTemplates,
} from '#/core/referenceData/observationTemplatesSelectors';
import type { RootState } from '#/core/store/RootState';
import { EVALUATIONS_CODES, KATZ_SCORE_CODE, URINE_INCONTINENCE_CODE } from '#/foundation/codes/observationCodes';
import type { Observation } from '#/foundation/records/Observation';
import type { ObservationMapEntry } from '#/foundation/records/ObservationMapEntry';
import type { PatientObservations } from '#/foundation/records/PatientObservations';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { DateUtil } from '#/foundation/util/DateUtil';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { selectOfflineQueue } from '#/data/outbox/syncSelectors';
import type { VisitState } from '#/data/workList/visitSlice';
import { selectInterventionsByCarePlan } from '#/data/workList/workListSelectors';
import { applyChange } from './changedObservations';

/**
 * One shared array for patients without a list. A new `[]` at each call would count as changed
 * input and make the memoized selectors below calculate again.
 */
const NO_OBSERVATIONS: Observation[] = [];

/** The observations of all patients, including those that wait in the queue. */
const selectPatientObservations = createSelector(
  [({ observation }: RootState) => observation.patientObservations, selectOfflineQueue],
  (stored, queue) => queue.reduce<PatientObservations[]>((lists, change) => applyChange(lists, change), stored),
);

/**
 * An unknown patient, or the empty id that stands in for a missing one, simply yields no
 * observations.
 */
const findByPatient = (lists: PatientObservations[], patientId: string): Observation[] =>
  lists.find(list => list.patientId === patientId)?.observations ?? NO_OBSERVATIONS;

const selectObservationsOfPatient = (state: RootState, patientId: string): Observation[] =>
  findByPatient(selectPatientObservations(state), patientId);

/**
 * Whether the nurse corrects it by measuring again. In the open visit, she doesn't correct what was measured on another
 * day than the one in its form, nor what a colleague measured before he left it to her: these are earlier values. An
 * evaluation has the day on which it was filled in.
 */
const isOwnValue = (observation: Observation, openDay: VisitState['openDay']): boolean =>
  !openDay ||
  observation.visitResourceId !== openDay.visitResourceId ||
  EVALUATIONS_CODES.includes(observation.code[0]?.code ?? '') ||
  (DateUtil.compare(observation.startDate, openDay.date) === 0 &&
    ObservationUtil.isRecordedBy(observation, openDay.nurse));

/**
 * When there is no open day, `isOwnValue` keeps everything.
 */
const selectOpenDay = ({ visit }: RootState) => visit.openDay;

/**
 * Looks at the first code of an observation only. One without a code is left out, and a match in a
 * later code doesn't count.
 */
const filterByCodes = (observations: Observation[], codes: readonly string[]): Observation[] =>
  observations.filter(({ code: [first] }) => first?.code !== undefined && codes.includes(first.code));

export const selectAllObservations = createSelector([selectPatientObservations], lists =>
  lists.flatMap(({ observations }) => observations),
);

/** Returns undefined for an observation that never had a value. */
export const selectSavedObservation = (state: RootState, observation: Observation): Observation | undefined =>
  selectObservationsOfPatient(state, observation.patientResourceId).find(
    saved => ObservationUtil.isSameObservation(saved, observation) && ObservationUtil.hasValue(saved),
  );

/**
 * Gives a function that takes the patient, so one cached result serves all patients. Only that
 * function is memoized: the entries are worked out anew each time it is called.
 */
export const selectMostRecentVitalSignsObservations = createSelector(
  [selectPatientObservations, selectVitalParameterTemplates],
  (lists, templates) =>
    (patientId: string): ObservationMapEntry[] =>
      ObservationUtil.getMostRecentObservations(findByPatient(lists, patientId), templates),
);

/**
 * Takes one code or a list. Callers should pass the same array each time, since an equal but new
 * one misses the cache. The filter makes a new array, so sorting can't disturb the order in the
 * store.
 */
export const selectObservationsDetail = createSelector(
  [
    (state: RootState, _codes: string | readonly string[], patientId: string) =>
      selectObservationsOfPatient(state, patientId),
    (_state: RootState, codes: string | readonly string[], _patientId: string) => codes,
  ],
  (observations, codes) => ObservationUtil.sortNewestFirst(filterByCodes(observations, [codes].flat())),
);

export const selectKatz = createSelector(
  [selectPatientObservations, selectVitalParameterTemplates],
  (lists, templates) =>
    (patientId: string): ObservationMapEntry[] => {
      const observations = filterByCodes(findByPatient(lists, patientId), [KATZ_SCORE_CODE, URINE_INCONTINENCE_CODE]);
      // An observation whose code has no template keeps its entry, with an undefined `key`.
      const entries = observations.map(value => ({
        key: templates.find(({ code }) => code === value.code[0]?.code),
        value,
      }));
      // The code puts a score above the incontinence answer that was given with it.
      return ArrayUtil.sortByNestedProperties(entries, ['value.startDate', 'value.code.0.code']).reverse();
    },
);

/**
 * Other people's and earlier values are removed before the most recent is chosen. The other way
 * round, a colleague's newer value could win, be dropped afterwards, and leave the nurse's own
 * value hidden. Without an intervention the result is empty.
 */
export const selectWoundObservations = createSelector(
  [
    selectObservationsOfPatient,
    (_state: RootState, _patientId: string, interventionResourceId?: string) => interventionResourceId,
    selectWoundEvaluationTemplates,
    selectOpenDay,
  ],
  (observations, interventionResourceId, templates, openDay): ObservationMapEntry[] =>
    interventionResourceId
      ? ObservationUtil.getMostRecentObservations(
          observations.filter(
            observation =>
              observation.interventionResourceId === interventionResourceId && isOwnValue(observation, openDay),
          ),
          templates,
        )
      : [],
);

/** Returns the same array until one of the visit's own vital parameters changes. */
export const selectObservationsByVisit = createSelector(
  [
    (state: RootState, patientId?: string) => selectObservationsOfPatient(state, patientId ?? ''),
    (_state: RootState, patientId?: string) => patientId,
    (_state: RootState, _patientId?: string, visitResourceId?: string) => visitResourceId,
    selectOpenDay,
  ],
  (observations, patientId, visitResourceId, openDay) =>
    ObservationUtil.filterObservationsForVisit(observations, visitResourceId, patientId).filter(observation =>
      isOwnValue(observation, openDay),
    ),
  { memoizeOptions: { resultEqualityCheck: equal } },
);

/** Returns the observations of a wound of a care plan, if its visits are stored on this device. */
export const selectMostRecentWoundObservations = createSelector(
  [
    selectObservationsOfPatient,
    (state: RootState, _patientId: string, carePlanResourceId?: string) =>
      carePlanResourceId ? selectInterventionsByCarePlan(state, carePlanResourceId) : undefined,
    (_state: RootState, _patientId: string, _carePlanResourceId: string | undefined, woundId: string) => woundId,
  ],
  (observations, interventions = [], woundId) => {
    // The default covers a missing care plan, which leads to an empty result. A wound can have
    // several interventions in the plan's visits, so their ids are collected first.
    const acts = interventions.filter(({ woundConditionResourceId }) => woundConditionResourceId === woundId);
    const ids = new Set(acts.map(({ resourceId }) => resourceId));
    // Keeps every match in its existing order and doesn't reduce them to one per code.
    // Observations that belong to no intervention drop out. If heel and sacrum share a plan,
    // asking for the sacrum returns only what was measured under the sacrum's interventions.
    return observations.filter(
      ({ interventionResourceId }) => interventionResourceId && ids.has(interventionResourceId),
    );
  },
);
