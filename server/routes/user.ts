/*
 * Tells the signed-in user who they are: their identity, profile and permissions, based on the
 * role of the person in the call.
 */
import { PATIENTS, PRACTITIONER_ROLES } from '../kinds.ts';
import type { Route } from '../Route.ts';

export const userRoutes: Route[] = [
  {
    method: 'GET',
    path: '/api/user/me',
    answer: call => {
      const { roleId, coordinator, teamCoordinator } = call.person;
      const { danteroPersonId } = call.getRecord(PRACTITIONER_ROLES, roleId).practitioner;
      return { danteroPersonId, coordinator, teamCoordinator };
    },
  },
  {
    method: 'GET',
    path: '/api/user/profile',
    // The profile is spread last, so its fields would win over practitionerRole.
    answer: call => ({
      practitionerRole: call.getRecord(PRACTITIONER_ROLES, call.person.roleId),
      ...call.person.profile,
    }),
  },
  {
    method: 'GET',
    path: '/api/user/me/permissions',
    answer: call => {
      const patient = call.queryText('patientResourceId');
      // Without a patient, no patient id is passed on. "VISIT READ" is sent as "VISIT_READ".
      return call
        .rightsFor(patient && call.getRecord(PATIENTS, patient).resourceId)
        .map(right => right.replace(' ', '_'));
    },
  },
];
