/*
 * Offers a patient's related persons and care team members through the shared resource routes,
 * with the same options for both: a plain list, creation with a key, and updates that take a key
 * and `ifMatch`. No removal is configured for either.
 */
import { CARE_TEAM_MEMBERS, RELATED_PERSONS } from '../kinds.ts';
import { resourceRoutes } from '../resourceRoutes.ts';
import type { Route } from '../Route.ts';

export const contactPersonRoutes: Route[] = [
  ...resourceRoutes({
    path: '/api/patient/:patient/relatedPerson',
    kind: RELATED_PERSONS,
    list: { right: 'RELATEDPERSON READ', shape: 'list' },
    create: { right: 'RELATEDPERSON CREATE', key: true },
    update: { right: 'RELATEDPERSON UPDATE', ifMatch: true, key: true },
  }),
  ...resourceRoutes({
    path: '/api/patient/:patient/careTeamMember',
    kind: CARE_TEAM_MEMBERS,
    list: { right: 'CARETEAMMEMBER READ', shape: 'list' },
    create: { right: 'CARETEAMMEMBER CREATE', key: true },
    update: { right: 'CARETEAMMEMBER UPDATE', ifMatch: true, key: true },
  }),
];
