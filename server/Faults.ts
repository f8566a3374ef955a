import { Refusal } from './Refusal.ts';

/** A failure on demand. The first `skip` matching requests pass, the next `times` are hit. */
export interface FaultRequest {
  method?: string;
  /** A regular expression over path and query. */
  path: string;
  /** Hits only requests whose body contains this text, such as the id of a record. */
  contains?: string;
  /** The trigram of the only person it hits. */
  user?: string;
  skip?: number;
  times?: number;
  /** Milliseconds between acting and answering. */
  delay?: number;
  /** Hold the answer back until the faults are cleared. */
  hold?: boolean;
  /** Whether the request is carried out first. Default: true, unless `drop` or `status` is set. */
  acts?: boolean;
  /** Break the connection instead of answering. */
  drop?: boolean;
  /** Answer with this status instead. */
  status?: number;
  body?: unknown;
}

export interface Fault extends FaultRequest {
  id: number;
  acts: boolean;
  delay: number;
  skip: number;
  left: number;
}

/** A fault that hits a request. */
export interface Hit extends Fault {
  /** Resolves when the faults are cleared. */
  cleared: Promise<void>;
}

const isCount = (value: unknown) => value === undefined || (Number.isInteger(value) && Number(value) >= 0);

export class Faults {
  #faults: { fault: Fault; pattern: RegExp }[] = [];
  #lastId = 0;
  #clearing = Promise.withResolvers<void>();

  add(request: FaultRequest): number {
    const { path, skip = 0, times = 1, delay = 0, drop, status } = request;
    const acts = request.acts ?? !(drop || status);
    if (typeof path !== 'string' || ![skip, times, delay].every(isCount) || (!acts && !drop && !status)) {
      throw new Refusal('INVALID', 'A fault needs a path, whole numbers, and "drop" or "status" when "acts" is false.');
    }
    if (status !== undefined && !(Number.isInteger(status) && status >= 200 && status <= 599)) {
      throw new Refusal('INVALID', `A fault can't answer with the status ${status}.`);
    }
    let pattern;
    try {
      pattern = new RegExp(path);
    } catch (error) {
      throw new Refusal('INVALID', String(error));
    }
    const id = ++this.#lastId;
    this.#faults.push({ fault: { ...request, id, acts, delay, skip, left: times }, pattern });
    return id;
  }

  list() {
    return this.#faults.map(({ fault }) => fault);
  }

  clear() {
    this.#faults = [];
    this.#clearing.resolve();
    this.#clearing = Promise.withResolvers();
  }

  /** Returns the oldest fault that hits this request. A fault that still skips requests leaves this one to the next. */
  take(method: string, url: string, user: string | undefined, body?: unknown): Hit | undefined {
    for (const { fault, pattern } of this.#faults) {
      const matches =
        fault.left > 0 &&
        (!fault.method || fault.method.toUpperCase() === method) &&
        (!fault.user || fault.user === user) &&
        (!fault.contains || JSON.stringify(body ?? '').includes(fault.contains)) &&
        pattern.test(url);
      if (matches && fault.skip > 0) {
        fault.skip -= 1;
      } else if (matches) {
        fault.left -= 1;
        return { ...fault, cleared: this.#clearing.promise };
      }
    }
    return undefined;
  }
}
