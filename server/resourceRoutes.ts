import type { Call } from './Call.ts';
import { Refusal } from './Refusal.ts';
import type { Right } from './rights.ts';
import type { Route } from './Route.ts';
import type { SearchFields } from './search.ts';
import type { Kind, Stored } from './Store.ts';

interface Resource<T extends object> {
  /** '/api/patient/:patient/goal'; single records are at '{path}/:id'. */
  path: string;
  kind: Kind<T>;
  list?: {
    right: Right;
    shape: 'list' | 'paged' | 'sliced';
    search?: SearchFields<Stored<T>>;
    /** Filters and sorts the records. */
    select?(records: Stored<T>[], call: Call): Stored<T>[];
  };
  read?: { right: Right };
  create?: { right: Right; key?: true };
  update?: { right: Right; ifMatch?: true; key?: true };
  remove?: {
    right: Right;
    /** Returns why the record can't be deleted, in the nurse's language, or undefined if it can. */
    refusal?(record: Stored<T>, call: Call): string | undefined;
  };
  /** Hides records from some people. Default: everybody sees them. */
  isVisible?(record: Stored<T>, call: Call): boolean;
  /** Fills in the fields that the app leaves to the server. A new record has no `stored`. */
  prepare?(sent: T, call: Call, stored?: Stored<T>): T;
}

/** Builds the routes that `resource` describes. */
export function resourceRoutes<T extends object>(resource: Resource<T>): Route[] {
  const { path, kind, list, read, create, update, remove, isVisible = () => true, prepare = sent => sent } = resource;
  const one = `${path}/:id`;
  const current = (call: Call): Stored<T> => {
    const record = call.getRecordToChange(kind, call.param('id'));
    if (!isVisible(record, call)) {
      throw new Refusal('NOT_FOUND', `${kind.name} ${record.resourceId} is another person's.`);
    }
    return record;
  };
  const received = (call: Call, stored?: Stored<T>): T => {
    const patientResourceId = call.param('patient');
    const sent = prepare(call.getSentRecord(kind), call, stored);
    return patientResourceId ? { ...sent, patientResourceId } : sent;
  };

  const routes: (Route | undefined)[] = [
    list && {
      method: 'GET',
      path,
      right: list.right,
      answer: call => {
        const records = call.matching(
          call.all(kind).filter(record => isVisible(record, call)),
          list.search ?? {},
        );
        const selected = list.select?.(records, call) ?? records;
        return list.shape === 'list' ? selected : call[list.shape](selected);
      },
    },
    read && { method: 'GET', path: one, right: read.right, answer: current },
    create && {
      method: 'POST',
      path,
      ...create,
      answer: call => {
        const { resourceId } = call.store.create(kind, received(call));
        // After a repeated request, this is the stored record. It must belong to this patient.
        return call.getRecord(kind, resourceId);
      },
    },
    update && {
      method: 'PUT',
      path: one,
      ...update,
      answer: call => {
        const stored: Stored<T> & { createdBy?: string; createdOn?: string } = current(call);
        const { resourceId, version, createdBy, createdOn } = stored;
        return call.store.save(kind, { ...received(call, stored), resourceId, version, createdBy, createdOn });
      },
    },
    remove && {
      method: 'DELETE',
      path: one,
      right: remove.right,
      answer: call => {
        const resourceId = call.param('id');
        // Deleting a record that is already gone succeeds.
        const record = call.store.find(kind, resourceId) && current(call);
        const refusal = record && remove.refusal?.(record, call);
        if (record && !refusal) {
          call.store.remove(kind, resourceId);
        }
        return { success: !refusal, errors: refusal ? [refusal] : [], identifier: '', resourceId };
      },
    },
  ];
  return routes.filter(route => route !== undefined);
}
