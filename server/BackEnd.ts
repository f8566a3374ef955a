import { EventEmitter } from 'node:events';

import type { Answer } from './answer.ts';
import { Clock } from './Clock.ts';
import { EidSignIns } from './EidSignIns.ts';
import { Faults } from './Faults.ts';
import { PEOPLE } from './seed/people.ts';
import { fillStore } from './seed/fillStore.ts';
import { BANNERS, CLIENT_VERSION, FURTHER_BANNERS, FURTHER_FEATURES, TENANT } from './seed/tenant.ts';
import { SignIns } from './SignIns.ts';
import { Store } from './Store.ts';
import type { Change } from './Store.ts';

export interface BackEndOptions {
  /** "yyyy-MM-dd": the date that the back end takes for today. */
  today?: string;
  /** Multiplies the patients and their history. */
  scale?: number;
  /** Turns on the optional features, such as reminders and handover, and shows a notice of each kind. */
  features?: boolean;
}

/** A write that took effect. */
export interface LedgerRow extends Partial<Change> {
  number: number;
  time: string;
  user: string;
  method: string;
  path: string;
  key?: string;
}

export interface RequestRow {
  number: number;
  time: string;
  user?: string;
  method: string;
  /** Includes the query. */
  path: string;
  key?: string;
  /** Absent when the connection was broken. */
  status?: number;
  /** Answered from memory, since its key was known. */
  repeated?: true;
  /** The id of the fault that hit it. */
  fault?: number;
  /** Why it was refused, for developers. */
  reason?: string;
  body?: unknown;
}

interface KeptAnswer {
  method: string;
  path: string;
  answer: Answer;
}

/** The state of one back end; `reset` recreates all of it from the seed. */
export class BackEnd {
  readonly events = new EventEmitter<{ tenant: []; reset: [] }>();
  readonly #options: BackEndOptions;

  /** In milliseconds, of this machine's own clock. */
  startedAt!: number;
  clock!: Clock;
  store!: Store;
  signIns!: SignIns;
  eidSignIns!: EidSignIns;
  faults!: Faults;
  ledger!: LedgerRow[];
  requests!: RequestRow[];
  /** First answers by person and idempotency key. */
  answers!: Map<string, KeptAnswer>;
  /** Simulates a back end that ignores idempotency keys, where a repeat counts as a new request. */
  forgetsKeys!: boolean;
  tenant!: typeof TENANT;
  clientVersion!: unknown;
  banners!: unknown;

  constructor(options: BackEndOptions = {}) {
    this.#options = options;
    this.reset();
  }

  reset(today = this.#options.today) {
    this.startedAt = Date.now();
    this.clock = new Clock(today);
    this.store = new Store(this.clock);
    this.signIns = new SignIns();
    this.eidSignIns = new EidSignIns();
    this.faults?.clear();
    this.faults = new Faults();
    this.ledger = [];
    this.requests = [];
    this.answers = new Map();
    this.forgetsKeys = false;
    const { features } = this.#options;
    const featureFlags = [...TENANT.featureFlags, ...(features ? FURTHER_FEATURES : [])];
    this.tenant = { ...TENANT, featureFlags };
    this.clientVersion = CLIENT_VERSION;
    this.banners = [...BANNERS, ...(features ? FURTHER_BANNERS : [])];
    fillStore(this.store, this.clock, this.#options.scale ?? 1);
    this.events.emit('reset');
  }

  /** The person behind an `Authorization` header. */
  personOf(authorization: string | undefined) {
    const user = this.signIns.userOf(/^Bearer (.+)$/i.exec(authorization ?? '')?.[1]);
    return PEOPLE.find(person => person.user === user);
  }
}
