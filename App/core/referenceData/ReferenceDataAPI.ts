/*
 * Reads code lists, interventions, observation templates and medication from the server's
 * `/referenceData` addresses. The requests go through `get`, which returns the body of the answer
 * and leaves errors to the caller. Where a plain list is expected, `requireList` stands between
 * the answer and the caller, so that an answer of another shape counts as a failure. The paged
 * answers and the single intervention are passed on without such a check.
 */
import type { InterventionScope } from '#/foundation/codes/InterventionScope';
import type { ObservationSet } from '#/foundation/codes/ObservationSet';
import type { ReferenceDataConceptType } from '#/foundation/codes/ReferenceDataConceptType';
import type { ValueSet } from '#/foundation/codes/ValueSet';
import type { CodingType } from '#/foundation/records/CodingType';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';
import type { PagedContent } from '#/foundation/records/PagedContent';
import type { ReferenceDataConcept } from '#/foundation/records/ReferenceDataConcept';
import type { ZipCity } from '#/foundation/records/ZipCity';
import { getApi } from '#/core/http/clients';
import { requireList } from '#/core/http/foreignAnswers';

const VALUE_SET_PAGE_SIZE = 50;
const MEDICATION_PAGE_SIZE = 40;

export interface Medication {
  name: string;
  codes: CodingType[];
}

/**
 * Lets the result of `findConceptsByType` follow from its argument: zip codes have a record of
 * their own.
 */
export type ConceptOf<Type extends ReferenceDataConceptType> = Type extends typeof ReferenceDataConceptType.ZIPCITIES
  ? ZipCity
  : ReferenceDataConcept;

/**
 * Parameters that are undefined are left out of the address: without a patient and a date,
 * `findInterventions` asks for `interventions?scope=ALL&searchKey=`.
 */
async function get<Answer>(path: string, params?: object, signal?: AbortSignal): Promise<Answer> {
  const { data } = await getApi().get<Answer>(`/referenceData/${path}`, { params, signal });
  return data;
}

export const ReferenceDataAPI = {
  findConceptsByType: async <Type extends ReferenceDataConceptType>(type: Type) =>
    requireList(await get<ConceptOf<Type>[]>(`codeSystems/${type}/concepts`)),

  // Pages count from 1: 120 entries would arrive as pages 1 to 3, with 50, 50 and 20.
  findValueSet: (valueSet: ValueSet, page: number, filter = '') =>
    get<PagedContent<CodingType>>(`valueSets/${valueSet}/expansion`, { filter, page, size: VALUE_SET_PAGE_SIZE }),

  // An answer without `entries`, such as a bare empty array, fails here and is not taken for an
  // empty template.
  findObservationSetTemplate: async (set: ObservationSet) =>
    requireList((await get<{ entries?: ObservationSetEntry[] }>(`observationSetTemplate/${set}`)).entries),

  /** For a patient, the acts that were prescribed for that date come first. */
  findInterventions: async (
    scope: InterventionScope,
    searchKey = '',
    patientResourceId?: string,
    signal?: AbortSignal,
    date?: string,
  ) =>
    requireList(
      await get<InterventionConcept[]>('interventions', { scope, searchKey, date, patientResourceId }, signal),
    ),

  findInterventionByCode: (code: string, signal?: AbortSignal) =>
    get<InterventionConcept>(`interventions/${encodeURIComponent(code)}`, undefined, signal),

  searchMedication: (search = '', page = 1) =>
    get<PagedContent<Medication>>('medication', { search, page, size: MEDICATION_PAGE_SIZE }),
};
