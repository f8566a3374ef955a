import { isObject } from './isObject';
import { isBlank } from './TextUtil';

/*
 * An attempt may have succeeded although its answer was lost: the server's copy then contains all that was sent. Fields
 * that the server adds are ignored, and so is the format of values. When in doubt, `containsAll` returns false: the nurse
 * can repeat a change, but one that counts as saved by mistake is lost.
 */

type Fields = Record<string, unknown>;

/** Set by the server or by this device only, or derived from other fields. */
const NOT_COMPARED = new Set([
  'version',
  'createdBy',
  'createdOn',
  'updatedBy',
  'updatedOn',
  'encounterResourceId',
  'disallowedActions',
  'woundConditionDescription',
  // Fields of documents and their files.
  'deletable',
  'url',
  // Changes with the upload of a photo, not with the patient.
  'photo',
  'localId',
]);

/** References to other records, of which only the id is compared. */
const REFERENCES = new Set(['patient', 'executor', 'supervisingNurse', 'responsibleNurse', 'author', 'owner']);

const DATE_TIME = /^\d{4}-\d\d-\d\dT\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:?\d\d)?$/;
const FULL_MINUTE = /^(\d\d:\d\d):00$/;

const isEmpty = (value: unknown): boolean =>
  value === undefined ||
  value === null ||
  (typeof value === 'string' && isBlank(value)) ||
  (isObject(value) && Object.values(value).every(isEmpty));

const getId = (record: unknown): unknown =>
  isObject(record) ? record.resourceId || record.fileId || undefined : undefined;

const getVersion = (record: unknown): unknown => (isObject(record) ? record.version : undefined);

function normalise(value: unknown): unknown {
  if (typeof value !== 'string') {
    return value;
  }
  const text = value.trim().replaceAll('\r\n', '\n');
  return DATE_TIME.test(text) ? Math.floor(Date.parse(text) / 1000) : text.replace(FULL_MINUTE, '$1');
}

function containsFields(copy: Fields, sent: Fields, before: Fields): boolean {
  if (typeof sent.code === 'string' && sent.code) {
    // The server translates the texts of a code.
    return copy.code === sent.code;
  }
  return [...new Set([...Object.keys(sent), ...Object.keys(before)])].every(name => {
    if (NOT_COMPARED.has(name)) {
      return true;
    }
    const [inCopy, inSent, inBefore] = [copy[name], sent[name], before[name]];
    return REFERENCES.has(name) && getId(inSent)
      ? getId(inCopy) === getId(inSent)
      : containsAll(inCopy, inSent, inBefore);
  });
}

/** Compares records by their ids. One that was sent without an id must match a record that has been added. */
function containsRecords(copy: unknown[], sent: unknown[], before: unknown[]): boolean {
  const sentIds = new Set(sent.map(getId));
  const formerIds = new Set(before.map(getId));
  const added = copy.filter(record => !sentIds.has(getId(record)) && !formerIds.has(getId(record)));
  const isStored = (record: unknown, position: number) => {
    const id = getId(record);
    if (id) {
      const [same, former] = [copy, before].map(list => list.find(other => getId(other) === id));
      // The server has added fields to a record that was new: the nurse didn't remove them.
      const wasNew = getVersion(former) !== undefined && getVersion(record) === undefined;
      return same !== undefined && containsAll(same, record, wasNew ? undefined : former);
    }
    // Parts of a record, such as addresses, have no version, and may get a new id each time they are saved.
    const former = getVersion(before[position]) === undefined ? before[position] : undefined;
    const index = added.findIndex(other => containsAll(other, record, former));
    return index >= 0 && added.splice(index, 1).length > 0;
  };
  const isRemoved = (record: unknown) => formerIds.has(getId(record)) && !sentIds.has(getId(record));
  return sent.every(isStored) && !copy.some(isRemoved);
}

/**
 * Returns whether the server's copy contains all that was sent. `before` is the record before the change: values that
 * the nurse removed from it must be gone.
 */
export function containsAll(copy: unknown, sent: unknown, before?: unknown): boolean {
  if (sent === undefined && Array.isArray(before)) {
    // The server doesn't change a list that isn't sent.
    return true;
  }
  if (isEmpty(sent)) {
    return isEmpty(before) || isEmpty(copy);
  }
  if (sent === false) {
    return !copy;
  }
  if (Array.isArray(sent)) {
    if (!Array.isArray(copy)) {
      return false;
    }
    const former: unknown[] = Array.isArray(before) ? before : [];
    return copy.some(getId)
      ? containsRecords(copy, sent, former)
      : copy.length === sent.length && sent.every((item, index) => containsAll(copy[index], item, former[index]));
  }
  if (isObject(sent)) {
    return isObject(copy) && containsFields(copy, sent, isObject(before) ? before : {});
  }
  return normalise(copy) === normalise(sent);
}

/** Also returns false if the server's copy has a value that wasn't sent. */
export const hasExactly = (copy: unknown, sent: unknown): boolean => containsAll(copy, sent, copy);
