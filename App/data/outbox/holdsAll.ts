import { isBlank } from '#/foundation/util/TextUtil';

/*
 * Tells whether the server had carried out a change before it refused to do so again: its copy then holds all that was
 * sent. Its own additions don't count, nor the form in which it gives a value back. In doubt the answer is no: a change
 * that is listed as refused can be made again, one that counts as done by mistake is lost.
 */

type Fields = Record<string, unknown>;

/** Kept by one side for itself, or derived from what else was sent. */
const NOT_COMPARED = new Set([
  'version',
  'createdBy',
  'createdOn',
  'updatedBy',
  'updatedOn',
  'encounterResourceId',
  'disallowedActions',
  'woundConditionDescription',
  // Of documents and their files.
  'deletable',
  'url',
  // Whether a patient has one depends on the photo alone.
  'photo',
  // This device's own.
  'localId',
]);

/** Records of their own: only which one is named belongs to the change. */
const REFERENCES = new Set(['patient', 'executor', 'supervisingNurse', 'responsibleNurse', 'author', 'owner']);

const DATE_TIME = /^\d{4}-\d\d-\d\dT\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:?\d\d)?$/;
const FULL_MINUTE = /^(\d\d:\d\d):00$/;

const isObject = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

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

function holdsObject(copy: Fields, sent: Fields, before: Fields): boolean {
  if (typeof sent.code === 'string' && sent.code) {
    // The texts of a code come in the language of who asks.
    return copy.code === sent.code;
  }
  return [...new Set([...Object.keys(sent), ...Object.keys(before)])].every(name => {
    if (NOT_COMPARED.has(name)) {
      return true;
    }
    const [inCopy, inSent, inBefore] = [copy[name], sent[name], before[name]];
    return REFERENCES.has(name) && getId(inSent) ? getId(inCopy) === getId(inSent) : holdsAll(inCopy, inSent, inBefore);
  });
}

/** Records are found by their ids. One that was new when it was sent is none of those that were there before. */
function holdsRecords(copy: unknown[], sent: unknown[], before: unknown[]): boolean {
  const sentIds = new Set(sent.map(getId));
  const formerIds = new Set(before.map(getId));
  const added = copy.filter(record => !sentIds.has(getId(record)) && !formerIds.has(getId(record)));
  const isThere = (record: unknown) => {
    const id = getId(record);
    if (id) {
      const [same, former] = [copy, before].map(list => list.find(other => getId(other) === id));
      // One that was new when the nurse made the change has got fields from the server since: she took none of them out.
      const wasNew = getVersion(former) !== undefined && getVersion(record) === undefined;
      return same !== undefined && holdsAll(same, record, wasNew ? undefined : former);
    }
    const index = added.findIndex(other => holdsAll(other, record));
    return index >= 0 && added.splice(index, 1).length > 0;
  };
  const isRemoved = (record: unknown) => formerIds.has(getId(record)) && !sentIds.has(getId(record));
  return sent.every(isThere) && !copy.some(isRemoved);
}

/** `before` is the record that the change was made to: what the nurse took out of it has to be gone. */
export function holdsAll(copy: unknown, sent: unknown, before?: unknown): boolean {
  if (sent === undefined && Array.isArray(before)) {
    // A list that isn't sent stays as it is.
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
    return copy.some(getId)
      ? holdsRecords(copy, sent, Array.isArray(before) ? before : [])
      : copy.length === sent.length && sent.every((item, index) => holdsAll(copy[index], item));
  }
  if (isObject(sent)) {
    return isObject(copy) && holdsObject(copy, sent, isObject(before) ? before : {});
  }
  return normalise(copy) === normalise(sent);
}
