import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { InterventionScope } from '#/foundation/codes/InterventionScope';
import type { CodingType } from '#/foundation/records/CodingType';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { ReferenceDataConcept } from '#/foundation/records/ReferenceDataConcept';
import type { ZipCity } from '#/foundation/records/ZipCity';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import type { TransportError } from '#/core/http/transportErrors';
import { findOutdatedSupervisionCodes, type SupervisionCodes } from './findOutdatedSupervisionCodes';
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
import { loadAdditionalWoundCareInterventions, loadInterventions } from './referenceDataAsyncThunks';
import { syncedNow, type SyncedData } from './SyncedData';

interface ReferenceLists {
  relationships: SyncedData<ReferenceDataConcept[]>;
  specialities: SyncedData<ReferenceDataConcept[]>;
  countries: SyncedData<ReferenceDataConcept[]>;
  zipCities: SyncedData<ZipCity[]>;
  encounterStatusReasons: SyncedData<ReferenceDataConcept[]>;
  nationalities: SyncedData<ReferenceDataConcept[]>;
  woundOrigins: SyncedData<CodingType[]>;
  woundTypes: SyncedData<CodingType[]>;
  bodySites: SyncedData<CodingType[]>;
  conditions: SyncedData<CodingType[]>;
  objectives: SyncedData<CodingType[]>;
}

interface InterventionCodes extends SyncedData<Partial<Record<InterventionScope, InterventionConcept[]>>> {
  /** Why the last load failed. */
  error?: TransportError;
}

export interface ReferenceDataState extends ReferenceLists {
  interventionCodes: InterventionCodes;
  additionalInterventionCodes: SupervisionCodes;
}

const initialReferenceDataState: ReferenceDataState = {
  relationships: { data: [] },
  specialities: { data: [] },
  countries: { data: [] },
  zipCities: { data: [] },
  encounterStatusReasons: { data: [] },
  nationalities: { data: [] },
  woundOrigins: { data: [] },
  woundTypes: { data: [] },
  bodySites: { data: [] },
  conditions: { data: [] },
  objectives: { data: [] },
  interventionCodes: { data: {} },
  additionalInterventionCodes: { data: {} },
};

const { ALL, ON_PLAN_VISIT_MOBILE, ON_EXECUTE_VISIT_MOBILE } = InterventionScope;

/** The server fills every list: an empty one is a fault, and the stored list stays. */
const storeList =
  <Name extends keyof ReferenceLists>(name: Name) =>
  (state: Pick<ReferenceLists, Name>, { payload }: PayloadAction<ReferenceLists[Name]['data'][number][]>) => {
    if (payload.length > 0) {
      state[name] = syncedNow(payload) as ReferenceLists[Name];
    }
  };

const referenceDataSlice = createSlice({
  name: 'referenceData',
  initialState: initialReferenceDataState,
  reducers: {},
  extraReducers: builder =>
    builder
      .addCase(setRelationships, storeList('relationships'))
      .addCase(setSpecialities, storeList('specialities'))
      .addCase(setCountries, storeList('countries'))
      .addCase(setZipCities, storeList('zipCities'))
      .addCase(setEncounterStatusReasons, storeList('encounterStatusReasons'))
      .addCase(setNationalities, storeList('nationalities'))
      .addCase(setWoundOrigins, storeList('woundOrigins'))
      .addCase(setWoundTypes, storeList('woundTypes'))
      .addCase(setBodySites, storeList('bodySites'))
      .addCase(setConditions, storeList('conditions'))
      .addCase(setObjectives, storeList('objectives'))
      .addCase(loadInterventions.fulfilled, (state, { payload: concepts }) => {
        if (ArrayUtil.isEmptyArrayOrUndefined(concepts)) {
          return;
        }
        const choicesFor = (scope: InterventionScope) => concepts.filter(({ scopes }) => scopes?.includes(scope));
        state.interventionCodes = syncedNow({
          [ALL]: concepts,
          [ON_PLAN_VISIT_MOBILE]: choicesFor(ON_PLAN_VISIT_MOBILE),
          [ON_EXECUTE_VISIT_MOBILE]: choicesFor(ON_EXECUTE_VISIT_MOBILE),
        });
      })
      .addCase(loadInterventions.rejected, (state, { payload }) => {
        state.interventionCodes.error = typeof payload === 'object' ? (payload as TransportError) : undefined;
      })
      .addCase(loadAdditionalWoundCareInterventions.fulfilled, (state, { payload: concepts }) => {
        if (!concepts) {
          return;
        }
        const { additionalInterventionCodes: codes } = state;
        const received = Object.fromEntries(concepts.map(concept => [concept.code, concept]));
        state.additionalInterventionCodes = {
          ...syncedNow({ ...codes.data, ...received }),
          outdated: findOutdatedSupervisionCodes(codes).filter(code => !received[code]),
        };
      }),
});

export const referenceDataReducer = referenceDataSlice.reducer;
