import equal from 'fast-deep-equal/es6';
import { isSameFile, type Attachment, type Document } from '#/foundation/records/Document';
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

const isFile = (value: unknown): value is Values & Attachment => isPlainRecord(value) && 'fileId' in value;

const isDocument = (value: unknown): value is Values & Pick<Document, 'attachment'> =>
  isPlainRecord(value) && 'attachment' in value;

const getId = (value: unknown): unknown => (isPlainRecord(value) ? value.resourceId : undefined);

/** New documents have no id yet, but one never replaces another. */
const isRecord = (value: unknown): boolean => Boolean(getId(value)) || isFile(value) || isDocument(value);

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

const isSameRecord = (one: unknown, other: unknown): boolean =>
  isFile(one) && isFile(other) ? isSameFile(one, other) : Boolean(getId(one)) && getId(one) === getId(other);

/** A document that was new has got its id since: then the files tell which one it is. */
const isSameNewDocument = (one: unknown, other: unknown): boolean =>
  isDocument(one) &&
  isDocument(other) &&
  !(getId(one) && getId(other)) &&
  one.attachment.some(file => other.attachment.some(each => isSameFile(each, file)));

/** Finds the same records in another list. Each is used once, since the same file may be in two documents. */
function pairRecords(records: Values[], others: Values[]): Map<Values, Values> {
  const pairs = new Map<Values, Values>();
  const free = new Set(others);
  for (const isPair of [isSameRecord, isSame, isSameNewDocument]) {
    for (const record of records.filter(each => !pairs.has(each))) {
      const pair = [...free].find(other => isPair(record, other));
      if (pair) {
        pairs.set(record, pair);
        free.delete(pair);
      }
    }
  }
  return pairs;
}

/** Removing a document removes the files that the nurse knew, but not those that somebody else has added since. */
const withoutKnownFiles = (record: Values, known: Values): Values[] => {
  const [files = [], knownFiles = []] = [record, known].map(each => each.attachment as Values[] | undefined);
  const attachment = mergeRecords([], knownFiles, files);
  return attachment.length > 0 ? [{ ...record, attachment }] : [];
};

/**
 * Returns the new list, with the records that the nurse added, changed and removed in the old one. What she changed
 * stays, even if somebody else has removed it.
 */
function mergeRecords(current: Values[], previous: Values[], next: Values[]): Values[] {
  const own = pairRecords(next, current);
  const former = pairRecords(next, previous);
  const kept = next.flatMap(record => {
    const hers = own.get(record);
    const before = former.get(record);
    if (hers) {
      return [mergeFields(hers, before ?? {}, record)];
    }
    return before ? withoutKnownFiles(record, before) : [record];
  });
  const merged = new Set(own.values());
  const unchanged = pairRecords(current, previous);
  return [...kept, ...current.filter(record => !merged.has(record) && !isSame(record, unchanged.get(record)))];
}

const merge = (current: unknown, previous: unknown, next: unknown, isText = false): unknown => {
  if (isSame(current, previous)) {
    return next;
  }
  if (isText && !isSame(next, previous)) {
    return joinTexts(String(current ?? ''), String(previous ?? ''), String(next ?? ''));
  }
  if (Array.isArray(current) && Array.isArray(next)) {
    const lists = [current, Array.isArray(previous) ? previous : [], next] as [Values[], Values[], Values[]];
    return lists.flat().some(isRecord) ? mergeRecords(...lists) : current;
  }
  // Objects without an id aren't merged: half of one address and half of another would make a wrong address. Neither
  // are different records: the nurse has then chosen another one.
  return isSameRecord(current, next)
    ? mergeFields(current as Values, isSameRecord(previous, next) ? (previous as Values) : {}, next as Values)
    : current;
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
