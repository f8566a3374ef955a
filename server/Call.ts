import type { PagedContent, SlicedContent } from '../App/foundation/records/PagedContent.ts';
import type { BackEnd } from './BackEnd.ts';
import { PATIENTS } from './kinds.ts';
import { Refusal } from './Refusal.ts';
import type { Right } from './rights.ts';
import { searchTest } from './search.ts';
import type { SearchFields } from './search.ts';
import type { Person } from './seed/people.ts';
import { isDate, record } from './shapes.ts';
import type { Shape } from './shapes.ts';
import type { Kind, Stored } from './Store.ts';
import type { Language } from './Texts.ts';

export interface SentFile {
  name: string;
  type: string;
  bytes: Buffer;
}

interface CallData {
  backEnd: BackEnd;
  person?: Person;
  language: Language;
  /** Scheme and host by which the caller reached us. */
  origin: string;
  params: Record<string, string>;
  query: Record<string, string | string[] | undefined>;
  version?: string;
  body: unknown;
  file?: SentFile;
}

/** The feature flag that makes the file of an archived patient read-only. */
const RIGHTS_FOR_EACH_PATIENT = 'nurse.voruvezoz.check';

const DEFAULT_SIZE = 25;
const ID_LENGTH = 36;

function pathOfNull(value: unknown, path = ''): string | undefined {
  if (value === null) {
    return path || 'the body';
  }
  if (typeof value !== 'object') {
    return undefined;
  }
  for (const [key, item] of Object.entries(value ?? {})) {
    const found = pathOfNull(item, path ? `${path}.${key}` : key);
    if (found) {
      return found;
    }
  }
  return undefined;
}

/** Returns a received record, or refuses it when its fields don't match its kind. */
export function checked<T extends object, R extends T & { resourceId?: string }>(kind: Kind<T>, sent: R): R {
  const misfit = record(kind.fields)(sent);
  if (misfit) {
    throw new Refusal('INVALID', `A ${kind.name} with a wrong or missing value: ${misfit}.`);
  }
  const { resourceId } = sent;
  if (resourceId && String(resourceId).length !== ID_LENGTH) {
    throw new Refusal('INVALID', `A resourceId has ${ID_LENGTH} characters: ${resourceId}`);
  }
  return sent;
}

/** Gives a handler access to its request. Invalid input throws a `Refusal`. */
export class Call {
  readonly #data: CallData;

  constructor(data: CallData) {
    this.#data = data;
  }

  get backEnd() {
    return this.#data.backEnd;
  }
  get store() {
    return this.#data.backEnd.store;
  }
  get clock() {
    return this.#data.backEnd.clock;
  }
  get language() {
    return this.#data.language;
  }
  get origin() {
    return this.#data.origin;
  }

  /** The signed-in person. */
  get person(): Person {
    if (!this.#data.person) {
      throw new Refusal('SIGNED_OUT');
    }
    return this.#data.person;
  }

  /** The person's rights, in general or for one patient's file. */
  rightsFor(patient: string | undefined): readonly Right[] {
    const { rights } = this.person;
    const isReadOnly =
      this.backEnd.tenant.featureFlags.includes(RIGHTS_FOR_EACH_PATIENT) &&
      this.store.find(PATIENTS, patient)?.archived;
    return isReadOnly ? rights.filter(right => right.endsWith(' READ')) : rights;
  }

  may(right: Right): boolean {
    return this.rightsFor(this.#data.params.patient).includes(right);
  }

  /**
   * Refuses the request unless the person has one of these rights. Only for rights that depend on the body or the
   * record: the route's own `right` has already been checked.
   */
  requireRight(...anyOf: Right[]) {
    if (!anyOf.some(right => this.may(right))) {
      throw new Refusal('FORBIDDEN', `Needs ${anyOf.join(' or ')}.`);
    }
  }

  /** Returns a parameter of the path, such as "id" for `/:id`. */
  param(name: string): string {
    return this.#data.params[name] ?? '';
  }

  /** Returns a parameter of the query, or undefined if it is empty. */
  queryText(name: string): string | undefined {
    return [this.#data.query[name]].flat()[0] || undefined;
  }

  /** Returns all values of a parameter that the query can contain several times. */
  queryTexts(name: string): string[] {
    return [this.#data.query[name]].flat().filter(value => value !== undefined);
  }

  queryDate(name: string): string | undefined {
    const value = this.queryText(name);
    if (value && !isDate(value)) {
      throw new Refusal('INVALID', `"${name}" is no date: ${value}`);
    }
    return value;
  }

  get file(): SentFile {
    if (!this.#data.file) {
      throw new Refusal('INVALID', 'A part named "file" is missing.');
    }
    return this.#data.file;
  }

  /** Returns the JSON body. Refuses one that doesn't match `shape` or that contains null. */
  body<T extends object>(shape: Shape = record({})): T {
    const { body } = this.#data;
    const path = pathOfNull(body);
    if (path) {
      throw new Refusal('INVALID', `Null at ${path}: fields without a value are left out.`);
    }
    const misfit = shape(body);
    if (misfit) {
      throw new Refusal('INVALID', `A wrong or missing value: ${misfit}.`);
    }
    return body as T;
  }

  /** Returns the body as a record of this kind. Refuses it if a field is missing or invalid. */
  getSentRecord<T extends object>(kind: Kind<T>): T & { resourceId?: string } {
    return checked(kind, this.body<T & { resourceId?: string }>());
  }

  /**
   * Returns a stored record, or refuses the request if there is none. For a path with `:patient`, only finds records of
   * that patient.
   */
  getRecord<T extends object>(kind: Kind<T>, id: string | undefined): Stored<T> {
    const record = this.store.find(kind, id);
    if (!record || !this.#belongsToPatient(record)) {
      throw new Refusal('NOT_FOUND', `No ${kind.name} ${id}.`);
    }
    return record;
  }

  /** Refuses an id that names a record of another patient, or none. */
  checkOwn<T extends object>(kind: Kind<T>, id: string | undefined) {
    if (id) {
      this.getRecord(kind, id);
    }
  }

  /**
   * Returns the record that a request wants to change. An outdated `If-Match` is refused here, so check the record's
   * state only afterwards.
   */
  getRecordToChange<T extends object>(kind: Kind<T>, id: string | undefined): Stored<T> {
    const record = this.getRecord(kind, id);
    const sent = this.#data.version?.replace(/^"(.*)"$/, '$1');
    if (sent !== undefined && sent !== String(record.version)) {
      throw new Refusal('VERSION_CONFLICT', `Version ${sent} was sent, ${record.version} is stored.`);
    }
    return record;
  }

  /** Returns all records of a kind; for a path with `:patient`, only those of that patient. */
  all<T extends object>(kind: Kind<T>): Stored<T>[] {
    return this.store.all(kind).filter(record => this.#belongsToPatient(record));
  }

  /** Returns the records that match the query's `search`, or all of them without it. */
  matching<T>(records: T[], fields: SearchFields<T>): T[] {
    const expression = this.queryText('search');
    return expression ? records.filter(searchTest(expression, fields)) : records;
  }

  paged<T>(records: T[]): PagedContent<T> {
    const { pageable, content, hasMore } = this.#page(records);
    return { pageable, page: { content, hasMore, totalCount: records.length } };
  }

  sliced<T>(records: T[]): SlicedContent<T> {
    const { pageable, ...slice } = this.#page(records);
    return { pageable, slice };
  }

  #page<T>(records: T[]) {
    const [page, size] = [this.#count('page', 1), this.#count('size', DEFAULT_SIZE)];
    return {
      pageable: { page, size },
      content: records.slice((page - 1) * size, page * size),
      hasMore: page * size < records.length,
    };
  }

  #count(name: string, otherwise: number): number {
    const value = Number(this.queryText(name) ?? otherwise);
    if (!Number.isInteger(value) || value < 1) {
      throw new Refusal('INVALID', `"${name}" counts from 1.`);
    }
    return value;
  }

  #belongsToPatient(record: object): boolean {
    const patient = this.#data.params.patient;
    return !patient || !('patientResourceId' in record) || record.patientResourceId === patient;
  }

  /** Refuses a path with an unknown patient. */
  checkPatient() {
    const { patient } = this.#data.params;
    if (patient && !this.store.find(PATIENTS, patient)) {
      throw new Refusal('NOT_FOUND', `No patient ${patient}.`);
    }
  }
}
