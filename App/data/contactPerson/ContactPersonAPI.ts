/*
 * Reads a patient's contact persons and describes the requests that create or update one.
 * `createApi` builds these for related persons and for care team members, whose paths differ only
 * in `kind`. Writes are returned as descriptors and not sent here; the care team variant can also
 * search for care providers.
 */
import { getApi } from '#/core/http/clients';
import type { RequestDescriptor } from '#/core/http/doRequest';
import { requireListIfAny } from '#/core/http/foreignAnswers';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { CareTeamMember, RelatedPerson } from '#/foundation/records/ContactPerson';
import type { PagedContent } from '#/foundation/records/PagedContent';
import type { Practitioner } from '#/foundation/records/Practitioner';

export interface CareProviderSearchResult {
  practitioner: Pick<Practitioner, 'firstName' | 'lastName' | 'nihii' | 'telephone' | 'cellphone'>;
}

const MAX_RESULTS = 10;

/**
 * The compiler doesn't link `Person` to `kind`, so each call has to pass a matching pair.
 */
const createApi = <Person extends RelatedPerson | CareTeamMember>(kind: 'relatedPerson' | 'careTeamMember') => {
  const pathOf = (patientId: string) => `/patient/${encodeURIComponent(patientId)}/${kind}`;
  return {
    async findAll(patientId: string): Promise<Person[]> {
      return requireListIfAny((await getApi().get<Person[] | ''>(pathOf(patientId))).data);
    },

    createOffline: (person: Person): RequestDescriptor => ({
      method: RequestMethod.POST,
      url: pathOf(person.patientResourceId),
      body: person,
    }),

    // Meant for a person the server already knows: the path needs her `resourceId`, and `If-Match`
    // the version that was read.
    updateOffline: (person: Person): RequestDescriptor => ({
      method: RequestMethod.PUT,
      url: `${pathOf(person.patientResourceId)}/${encodeURIComponent(person.resourceId ?? '')}`,
      headers: { 'If-Match': String(person.version) },
      body: person,
    }),
  };
};

export const RelatedPersonAPI = createApi<RelatedPerson>('relatedPerson');

export const CareTeamMemberAPI = {
  ...createApi<CareTeamMember>('careTeamMember'),

  // Isn't tied to a patient, and asks for at most 10 results, so a broad query may not show
  // everyone.
  async search(searchQuery: string): Promise<PagedContent<CareProviderSearchResult>> {
    const body = {
      types: ['CAREGIVER', 'CAREGIVER_IN_ORGANIZATION'],
      searchQuery,
      maxResults: MAX_RESULTS,
      includePrimaryAddress: true,
    };
    return (await getApi().post<PagedContent<CareProviderSearchResult>>('/careprovider/search', body)).data;
  },
};
