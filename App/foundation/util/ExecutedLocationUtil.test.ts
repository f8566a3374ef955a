/*
 * Checks how a visit's location is looked up by type and id: a domicile is found by its type
 * alone, any other type needs an id that is in the list.
 */
import { expect, test } from 'vitest';

import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import { ExecutedLocationUtil } from './ExecutedLocationUtil';

const { DOMICILE, RESIDENCE_DAY_CARE } = ExecutedLocationType;

test.each([
  { type: DOMICILE, id: undefined, found: 'patient' },
  { type: DOMICILE, id: 'centre', found: 'patient' },
  { type: RESIDENCE_DAY_CARE, id: 'centre', found: 'centre' },
  { type: RESIDENCE_DAY_CARE, id: undefined, found: undefined },
  { type: RESIDENCE_DAY_CARE, id: 'closed', found: undefined },
])('a visit at $type $id takes place at $found', ({ type, id, found }) => {
  // The first location has no `resourceId`, so a plain comparison with an undefined id would
  // wrongly find it.
  const locations = [
    { type: RESIDENCE_DAY_CARE, description: 'Without id', automaticLocation: false },
    { type: RESIDENCE_DAY_CARE, resourceId: 'centre', description: 'Centre', automaticLocation: false },
    { type: DOMICILE, resourceId: 'patient', description: 'Home', automaticLocation: true },
  ];
  expect(ExecutedLocationUtil.getLocationWithId(locations, type, id)?.resourceId).toBe(found);
  // The line above can't tell "nothing found" from "found a location without id", as both give
  // undefined.
  expect(ExecutedLocationUtil.getLocationWithId(locations, type, id) === undefined).toBe(found === undefined);
});
