/*
 * Finds people to work with: colleagues who have a visit today, those of the organization, one by
 * id, and care providers from a fixed list. Colleagues come from the stored roles, while the
 * provider search runs over seed data and checks the shape of its body first.
 */
import { PRACTITIONER_ROLES, VISITS } from '../kinds.ts';
import type { Route } from '../Route.ts';
import { CARE_PROVIDERS } from '../seed/careProviders.ts';
import { INACTIVE_ROLES } from '../seed/people.ts';
import { count, freeText, listOf, oneOf, optional, record } from '../shapes.ts';
import { fold } from '../Texts.ts';

export const colleagueRoutes: Route[] = [
  {
    method: 'GET',
    path: '/api/practitionerRole/visitsAtDate',
    right: 'PRACTITIONERROLE READ',
    answer: call => {
      const today = call.clock.today();
      // A set, so a colleague with several visits today is still listed once.
      const busy = new Set(
        call
          .all(VISITS)
          .filter(({ date }) => date === today)
          .map(({ executor }) => executor?.resourceId),
      );
      return call.all(PRACTITIONER_ROLES).filter(({ resourceId }) => busy.has(resourceId));
    },
  },
  {
    method: 'GET',
    path: '/api/practitionerRole/tenant',
    right: 'PRACTITIONERROLE READ',
    // Inactive roles are left out only if `activeOnly` is exactly "true".
    answer: call =>
      call
        .all(PRACTITIONER_ROLES)
        .filter(
          ({ organization, resourceId }) =>
            organization && !(call.queryText('activeOnly') === 'true' && INACTIVE_ROLES.includes(resourceId)),
        ),
  },
  {
    method: 'GET',
    path: '/api/practitionerRole/:id',
    right: 'PRACTITIONERROLE READ',
    answer: call => call.getRecord(PRACTITIONER_ROLES, call.param('id')),
  },
  {
    method: 'POST',
    path: '/api/careprovider/search',
    right: ['CARETEAMMEMBER CREATE', 'CARETEAMMEMBER UPDATE'],
    answer: call => {
      const { searchQuery = '', maxResults = 10 } = call.body<{ searchQuery?: string; maxResults?: number }>(
        record({
          types: listOf(oneOf('CAREGIVER', 'CAREGIVER_IN_ORGANIZATION'), 1),
          searchQuery: optional(freeText),
          maxResults: optional(count),
        }),
      );
      // Each word must occur somewhere in the name or number, in any order. An empty text splits
      // into one empty word, which fits everybody, so `maxResults` then decides how many are sent.
      const words = fold(searchQuery).split(/\s+/);
      const found = CARE_PROVIDERS.filter(({ firstName, lastName, nihii = '' }) =>
        words.every(word => fold(`${firstName} ${lastName} ${nihii}`).includes(word)),
      );
      return call.paged(found.slice(0, maxResults).map(practitioner => ({ practitioner })));
    },
  },
];
