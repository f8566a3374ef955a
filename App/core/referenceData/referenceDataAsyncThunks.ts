import type { UnknownAction } from '@reduxjs/toolkit';
import { InterventionScope } from '#/foundation/codes/InterventionScope';
import { ReferenceDataConceptType } from '#/foundation/codes/ReferenceDataConceptType';
import { ValueSet } from '#/foundation/codes/ValueSet';
import type { CodingType } from '#/foundation/records/CodingType';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import { doPagedCall } from '#/core/http/APIService';
import { describeFailure } from '#/core/http/transportErrors';
import { selectCanAskServer } from '#/core/connection/connectionSelectors';
import { createAppAsyncThunk } from '#/core/store/createAppAsyncThunk';
import { createRead } from '#/core/store/createRead';
import type { RootState } from '#/core/store/RootState';
import { findOutdatedSupervisionCodes } from './findOutdatedSupervisionCodes';
import { ReferenceDataAPI, type ConceptOf } from './ReferenceDataAPI';
import {
  setBodySites,
  setConditions,
  setCountries,
  setEncounterStatusReasons,
  setNationalities,
  setObjectives,
  setRelationships,
  setSpecialities,
  setWoundOrigins,
  setWoundTypes,
  setZipCities,
} from './referenceDataActions';
import { fetchInAppLanguage, isUpToDate } from './SyncedData';

interface ReferenceList {
  name: keyof RootState['referenceData'];
  /** The log tag for a failure. */
  source: string;
  /** Returns the action that stores it. */
  load: () => Promise<UnknownAction>;
}

const codeSystem = <Type extends ReferenceDataConceptType>(
  name: ReferenceList['name'],
  type: Type,
  store: (concepts: ConceptOf<Type>[]) => UnknownAction,
): ReferenceList => ({
  name,
  source: `reference data ${type}`,
  load: async () => store(await ReferenceDataAPI.findConceptsByType(type)),
});

const valueSet = (
  name: ReferenceList['name'],
  id: ValueSet,
  store: (codings: CodingType[]) => UnknownAction,
): ReferenceList => ({
  name,
  source: `valueSet ${id}`,
  load: async () => store(await doPagedCall(page => ReferenceDataAPI.findValueSet(id, page))),
});

const { RELATIONSHIPS, SPECIALTIES, COUNTRIES, ZIPCITIES, ENCOUNTER_STATUS_REASONS, NATIONALITIES } =
  ReferenceDataConceptType;

const REFERENCE_LISTS = [
  codeSystem('relationships', RELATIONSHIPS, setRelationships),
  codeSystem('specialities', SPECIALTIES, setSpecialities),
  codeSystem('countries', COUNTRIES, setCountries),
  codeSystem('zipCities', ZIPCITIES, setZipCities),
  codeSystem('encounterStatusReasons', ENCOUNTER_STATUS_REASONS, setEncounterStatusReasons),
  codeSystem('nationalities', NATIONALITIES, setNationalities),
  valueSet('woundOrigins', ValueSet.WOUND_ORIGIN, setWoundOrigins),
  valueSet('woundTypes', ValueSet.WOUND_TYPE, setWoundTypes),
  valueSet('bodySites', ValueSet.BODY_SITE, setBodySites),
  valueSet('conditions', ValueSet.CONDITION, setConditions),
  valueSet('objectives', ValueSet.OBJECTIVE, setObjectives),
];

/** Reloads the lists that aren't of today or not in the nurse's language. One that fails keeps its stored copy. */
export const loadReferenceData = createAppAsyncThunk<void, void>(
  'referenceData/loadReferenceData',
  async (_, { dispatch, getState }) => {
    if (!selectCanAskServer(getState())) {
      return;
    }
    const { referenceData } = getState();
    const renew = async ({ source, load }: ReferenceList) => {
      try {
        dispatch(await fetchInAppLanguage(load));
      } catch (error) {
        console.error(`[ReferenceDataAsyncThunks] Failed fetching ${source}`, describeFailure(error));
      }
    };
    await Promise.all(REFERENCE_LISTS.filter(({ name }) => !isUpToDate(referenceData[name])).map(renew));
  },
);

export const loadInterventions = createRead(
  'referenceData/loadInterventions',
  state => selectCanAskServer(state) && !isUpToDate(state.referenceData.interventionCodes),
  () => fetchInAppLanguage(() => ReferenceDataAPI.findInterventions(InterventionScope.ALL)),
);

async function findInterventionOrSkip(code: string): Promise<InterventionConcept[]> {
  try {
    return [await ReferenceDataAPI.findInterventionByCode(code)];
  } catch (error) {
    console.error(`[ReferenceDataAsyncThunks] Intervention ${code} could not be loaded`, describeFailure(error));
    return [];
  }
}

/** Loads the codes for the supervision of wound care, which no list of interventions contains. */
export const loadAdditionalWoundCareInterventions = createRead(
  'referenceData/loadAdditionalWoundCareInterventions',
  selectCanAskServer,
  async (_: void, getState) => {
    const codes = findOutdatedSupervisionCodes(getState().referenceData.additionalInterventionCodes);
    return (await fetchInAppLanguage(() => Promise.all(codes.map(findInterventionOrSkip)))).flat();
  },
);
