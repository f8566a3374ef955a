import { randomUUID } from 'node:crypto';

import type { Clock } from './Clock.ts';
import type { Fields } from './shapes.ts';

/**
 * All records of the back end, in memory.
 *
 * A kind of record is a constant of `kinds.ts`; it ties the records' type to their place in the store:
 *
 *   store.all(VISITS)            every visit
 *   store.find(VISITS, id)       one, or undefined
 *   store.create(VISITS, visit)  keeps the id it brings, else makes one; version 1. An id that exists is a repeated
 *                                creation: the stored record comes back unchanged
 *   store.save(VISITS, visit)    replaces the stored record and raises its version by one
 *   store.amend(VISITS, visit)   the same without a new version, for the consequences of a change of another record
 *   store.remove(VISITS, id)
 *
 * Records are frozen: write `store.save(VISITS, { ...visit, status })`. Every request runs in one transaction, so a
 * handler may throw a `Refusal` at any point.
 */
export type Stored<T> = T & { readonly resourceId: string; readonly version: number };
type New<T> = Omit<T, 'resourceId' | 'version'> & { resourceId?: string; version?: number };

export interface Kind<T extends object> {
  /** For records that devices keep, the name that /sync uses. */
  readonly name: string;
  /** Checks for the fields of a received record. */
  readonly fields: Fields<T>;
}

export const kind = <T extends object>(name: string, fields: Fields<T> = {}): Kind<T> => ({ name, fields });

interface Head {
  resourceId: string;
  version: number;
  createdBy?: string;
  createdOn?: string;
  updatedBy?: string;
  updatedOn?: string;
}

export interface Change {
  resourceType: string;
  resourceId: string;
  version: number;
}

function freeze<T>(value: T): T {
  if (typeof value === 'object' && value !== null && !Object.isFrozen(value) && !Buffer.isBuffer(value)) {
    Object.freeze(value);
    Object.values(value).forEach(freeze);
  }
  return value;
}

export class Store {
  readonly #clock: Clock;
  readonly #records = new Map<string, Map<string, Head>>();
  readonly #before = new Map<string, Map<string, Head>>();
  #changes: Change[] = [];
  #author = 'Visitra';

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  all<T extends object>({ name }: Kind<T>): Stored<T>[] {
    return [...(this.#records.get(name)?.values() ?? [])] as unknown as Stored<T>[];
  }

  find<T extends object>({ name }: Kind<T>, id: string | undefined): Stored<T> | undefined {
    return this.#records.get(name)?.get(id ?? '') as unknown as Stored<T> | undefined;
  }

  create<T extends object>(kind: Kind<T>, record: New<T>): Stored<T> {
    const resourceId = record.resourceId || randomUUID();
    return (
      this.find(kind, resourceId) ??
      this.#write(kind, {
        ...record,
        resourceId,
        version: 1,
        createdBy: this.#author,
        createdOn: this.#clock.now(),
      })
    );
  }

  save<T extends object>(kind: Kind<T>, record: Stored<T>): Stored<T> {
    const { version } = this.#stored(kind, record.resourceId);
    return this.#write(kind, {
      ...record,
      version: version + 1,
      updatedBy: this.#author,
      updatedOn: this.#clock.now(),
    });
  }

  amend<T extends object>(kind: Kind<T>, record: Stored<T>): Stored<T> {
    const { version } = this.#stored(kind, record.resourceId);
    return this.#write(kind, { ...record, version });
  }

  remove<T extends object>(kind: Kind<T>, id: string): void {
    const { resourceId, version } = this.#stored(kind, id);
    this.#table(kind).delete(resourceId);
    this.#changes.push({ resourceType: kind.name, resourceId, version });
  }

  /** Runs `work` and returns what it changed, in order. If it throws, everything is undone. */
  transaction<Result>(author: string, work: () => Result): { result: Result; changes: Change[] } {
    this.#before.clear();
    this.#changes = [];
    this.#author = author;
    try {
      return { result: work(), changes: this.#changes };
    } catch (error) {
      for (const [name, records] of this.#before) {
        this.#records.set(name, records);
      }
      throw error;
    }
  }

  #stored<T extends object>(kind: Kind<T>, id: string): Stored<T> {
    const record = this.find(kind, id);
    if (!record) {
      throw new Error(`There is no ${kind.name} ${id} to change.`);
    }
    return record;
  }

  #table({ name }: Kind<never> | { name: string }): Map<string, Head> {
    const table = this.#records.get(name) ?? new Map<string, Head>();
    if (!this.#before.has(name)) {
      this.#before.set(name, new Map(table));
    }
    this.#records.set(name, table);
    return table;
  }

  #write<T extends object>(kind: Kind<T>, record: Head): Stored<T> {
    const { resourceId, version } = record;
    this.#table(kind).set(resourceId, freeze(record));
    this.#changes.push({ resourceType: kind.name, resourceId, version });
    return record as unknown as Stored<T>;
  }
}
