/*
 * Checks which actions are offered for a visit, depending on its status, its date, the connection,
 * the user's rights and what the server forbids. Each row changes a few fields of the standard
 * visit and expects the complete list.
 */
import { expect, it } from 'vitest';

import { NO_RESTRICTION } from '#/core/accessRights/AccessRightUtil';
import { EXECUTE_VISIT, UPDATE_VISIT } from '#/core/accessRights/accessRightLists';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { aVisit } from '#/foundation/records/fixtures';
import { defaultIdentityValidation } from '#/foundation/records/IdentityValidation';
import { defineAvailableVisitActions } from './defineAvailableVisitActions';

const online = { canPerformOnline: true, accessRights: NO_RESTRICTION } as const;
/**
 * Differs from online in the connection alone, so a missing action in an offline row is due to
 * that.
 */
const offline = { ...online, canPerformOnline: false };
const executed = { status: VisitStatus.EXECUTED };

// Replanning needs the right to delete, so the row without that right loses both actions. Unknown
// rights take away 'edit' and 'delete', but not the two actions that don't ask for a right.
it.each([
  ['planned', {}, online, ['edit', 'saveWithoutIdentityValidation', 'cancel', 'delete']],
  ['planned, offline', {}, offline, ['edit', 'saveWithoutIdentityValidation', 'cancel']],
  ['planned, of tomorrow', { date: '2999-01-01' }, online, ['edit', 'cancel', 'delete']],
  [
    'planned, identity checked without a number',
    { identityValidation: defaultIdentityValidation() },
    offline,
    ['edit', 'cancel'],
  ],
  [
    'planned, with actions that the server forbids',
    { disallowedActions: { VISIT_UPDATE: true, VISIT_CANCEL: true, VISIT_DELETE: true } },
    online,
    [],
  ],
  ['executed', executed, online, ['replan', 'delete']],
  ['executed, offline', executed, offline, []],
  [
    'executed, without the right to delete',
    executed,
    { ...online, accessRights: [...UPDATE_VISIT, ...EXECUTE_VISIT] },
    [],
  ],
  [
    'planned, while the rights are unknown',
    {},
    { ...online, accessRights: undefined },
    ['saveWithoutIdentityValidation', 'cancel'],
  ],
  ['cancelled', { status: VisitStatus.CANCELLED }, online, []],
])('offers for a visit that is %s', (_name, visit, circumstances, actions) => {
  // Compares the order too, because the sheet shows the actions in the order of the list.
  expect(defineAvailableVisitActions(aVisit(visit), circumstances)).toEqual(actions);
});
