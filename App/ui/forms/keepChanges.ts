import equal from 'fast-deep-equal/es6';

import { isPlainRecord, withoutFields } from './withoutFields';

type Values = Record<string, unknown>;

/** Only the server decides these: with an outdated one every save would be refused. */
const ALWAYS_FOLLOWED = ['resourceId', 'version'];

const getId = (value: unknown): unknown => (isPlainRecord(value) ? value.resourceId : undefined);

/** A group of fields too, when nobody filled in any of them. */
const isEmpty = (value: unknown): boolean =>
  value === undefined ||
  value === null ||
  value === '' ||
  (isPlainRecord(value) && Object.values(value).every(isEmpty));

/** Whether both tell the same: what is empty in one may be absent in the other. */
export const isSame = (one: unknown, other: unknown): boolean =>
  (isEmpty(one) && isEmpty(other)) || equal(withoutFields(one, isEmpty), withoutFields(other, isEmpty));

const mergeFields = (current: Values, former: Values, next: Values, followed = ALWAYS_FOLLOWED): Values => {
  const names = [...new Set([...Object.keys(next), ...Object.keys(current)])];
  return Object.fromEntries(
    names.map(name => [name, followed.includes(name) ? next[name] : merge(current[name], former[name], next[name])]),
  );
};

/** The new list with what the nurse added, changed and removed in the old one, record by record. */
const mergeRecords = (current: unknown[], former: unknown[], next: unknown[]): unknown[] => {
  const find = (list: unknown[], record: unknown) =>
    list.find(other => (getId(record) ? getId(other) === getId(record) : isSame(other, record)));
  const isIn = (list: unknown[], record: unknown) => find(list, record) !== undefined;

  const kept = next
    .filter(record => isIn(current, record) || !isIn(former, record))
    .map(record => (isIn(current, record) ? merge(find(current, record), find(former, record), record) : record));
  return [...kept, ...current.filter(record => !isIn(former, record) && !isIn(next, record))];
};

const merge = (current: unknown, former: unknown, next: unknown): unknown => {
  if (isSame(current, former)) {
    return next;
  }
  if (Array.isArray(current) && Array.isArray(next)) {
    const list: unknown[] = Array.isArray(former) ? former : [];
    return [...current, ...list, ...next].some(getId) ? mergeRecords(current, list, next) : current;
  }
  // Half of one address beside half of another would be an address that nobody entered: a value without an id of its
  // own stays whole. So does another record that the nurse chose in place of the former one.
  if (!isPlainRecord(current) || !isPlainRecord(next) || !getId(next) || getId(current) !== getId(next)) {
    return current;
  }
  return mergeFields(current, isPlainRecord(former) && getId(former) === getId(next) ? former : {}, next);
};

/**
 * What a form shows when its record was loaded anew: the new record with the fields that the nurse changed since
 * `former`, the record that she started from.
 */
export const keepChanges = <Fields extends object>(current: Fields, former: object, next: object): Fields => {
  // Another record altogether: what was typed for one patient never goes to the next.
  if (getId(former) && getId(former) !== getId(next)) {
    return next as Fields;
  }
  return mergeFields(current as Values, former as Values, next as Values, [...ALWAYS_FOLLOWED, 'status']) as Fields;
};
