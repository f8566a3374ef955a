import { createAction } from '@reduxjs/toolkit';
import type { CodingType } from '#/foundation/records/CodingType';
import type { ReferenceDataConcept } from '#/foundation/records/ReferenceDataConcept';
import type { ZipCity } from '#/foundation/records/ZipCity';

export const setRelationships = createAction<ReferenceDataConcept[]>('referenceData/setRelationships');
export const setSpecialities = createAction<ReferenceDataConcept[]>('referenceData/setSpecialities');
export const setCountries = createAction<ReferenceDataConcept[]>('referenceData/setCountries');
export const setZipCities = createAction<ZipCity[]>('referenceData/setZipCities');
export const setEncounterStatusReasons = createAction<ReferenceDataConcept[]>(
  'referenceData/setEncounterStatusReasons',
);
export const setNationalities = createAction<ReferenceDataConcept[]>('referenceData/setNationalities');
export const setWoundOrigins = createAction<CodingType[]>('referenceData/setWoundOrigins');
export const setWoundTypes = createAction<CodingType[]>('referenceData/setWoundTypes');
export const setConditions = createAction<CodingType[]>('referenceData/setConditions');
export const setBodySites = createAction<CodingType[]>('referenceData/setBodySites');
export const setObjectives = createAction<CodingType[]>('referenceData/setObjectives');
