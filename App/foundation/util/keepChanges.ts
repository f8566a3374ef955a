import equal from 'fast-deep-equal/es6';
import { getFileKey, type Attachment } from '#/foundation/records/Document';
import { joinTexts } from './TextUtil';
import { isPlainRecord, withoutFields } from './withoutFields';

type Values = Record<string, unknown>;

/**
 * Always taken from the new record: the server rejects changes with an outdated version, and has given an uploaded file
 * another id and address.
 */
const SERVER_FIELDS = ['resourceId', 'version', 'fileId', 'url'];

/** The fields for free text, in which two people may write different things that both matter. */
const TEXT_FIELDS = ['note', 'notes', 'content', 'dueToText', 'evidenceText'];

const isFile = (value: Values): value is Values & Attachment => 'fileId' in value;

const getId = (value: unknown): unknown => {
  if (!isPlainRecord(value)) {
    return undefined;
  }
  return isFile(value) ? getFileKey(value) : value.resourceId;
};

/** New documents have no id yet, but one never replaces another. */
const isRecord = (value: unknown): boolean => Boolean(getId(value)) || (isPlainRecord(value) && 'attachment' in value);

/** An object is empty if all its fields are. */
const isEmpty = (value: unknown): boolean =>
  value === undefined ||
  value === null ||
  value === '' ||
  (isPlainRecord(value) && Object.values(value).every(isEmpty));

/** Compares deeply, and treats empty and missing fields as equal. */
export const isSame = (one: unknown, other: unknown): boolean =>
  (isEmpty(one) && isEmpty(other)) || equal(withoutFields(one, isEmpty), withoutFields(other, isEmpty));

const mergeFields = (current: Values, previous: Values, next: Values, serverFields = SERVER_FIELDS): Values => {
  const names = [...new Set([...Object.keys(next), ...Object.keys(current)])];
  return Object.fromEntries(
    names.map(name => [
      name,
      serverFields.includes(name)
        ? next[name]
        : merge(current[name], previous[name], next[name], TEXT_FIELDS.includes(name)),
    ]),
  );
};

/**
 * Returns the new list, with the records that the nurse added, changed and removed in the old one. What she changed
 * stays, even if somebody else has removed it.
 */
const mergeRecords = (current: unknown[], previous: unknown[], next: unknown[]): unknown[] => {
  const find = (list: unknown[], record: unknown) =>
    list.find(other => (getId(record) ? getId(other) === getId(record) : isSame(other, record)));
  const isIn = (list: unknown[], record: unknown) => find(list, record) !== undefined;
  const isChanged = (record: unknown) => !isSame(find(previous, record), record);

  const kept = next
    .filter(record => isIn(current, record) || !isIn(previous, record))
    .map(record => (isIn(current, record) ? merge(find(current, record), find(previous, record), record) : record));
  return [...kept, ...current.filter(record => isChanged(record) && !isIn(next, record))];
};

const merge = (current: unknown, previous: unknown, next: unknown, isText = false): unknown => {
  if (isSame(current, previous)) {
    return next;
  }
  if (isText && !isSame(next, previous)) {
    return joinTexts(String(current ?? ''), String(previous ?? ''), String(next ?? ''));
  }
  if (Array.isArray(current) && Array.isArray(next)) {
    const list: unknown[] = Array.isArray(previous) ? previous : [];
    return [...current, ...list, ...next].some(isRecord) ? mergeRecords(current, list, next) : current;
  }
  // Objects without an id aren't merged: half of one address and half of another would make a wrong address. Neither
  // are different records: the nurse has then chosen another one.
  if (!isPlainRecord(current) || !isPlainRecord(next) || !getId(next) || getId(current) !== getId(next)) {
    return current;
  }
  return mergeFields(current, isPlainRecord(previous) && getId(previous) === getId(next) ? previous : {}, next);
};

/**
 * Returns the values of a form whose record has been reloaded: the new record, with the fields that the nurse has
 * changed since the `previous` one. Where she and somebody else have both written a note, both texts are kept.
 */
export const keepChanges = <Fields extends object>(current: Fields, previous: object, next: object): Fields => {
  // A different record: what was typed for one patient must not end up in the record of another.
  if (getId(previous) && getId(previous) !== getId(next)) {
    return next as Fields;
  }
  return mergeFields(current as Values, previous as Values, next as Values, [...SERVER_FIELDS, 'status']) as Fields;
};
