import { EventEmitter } from 'node:events';

import type { Answer } from './answer.ts';
import { Clock } from './Clock.ts';
import { EidSignIns } from './EidSignIns.ts';
import { Faults } from './Faults.ts';
import { PEOPLE } from './seed/people.ts';
import { plantSeed } from './seed/plantSeed.ts';
import { BANNERS, CLIENT_VERSION, FURTHER_FEATURES, TENANT } from './seed/tenant.ts';
import { SignIns } from './SignIns.ts';
import { Store } from './Store.ts';
import type { Change } from './Store.ts';

export interface BackEndOptions {
  /** "yyyy-MM-dd": the date on which everything takes place. */
  today?: string;
  /** Multiplies the patients and their history. */
  scale?: number;
  /** Turns on what the tenant may have besides, such as reminders and handover. */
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

/** A request that arrived. */
export interface RequestRow {
  number: number;
  time: string;
  user?: string;
  method: string;
  /** With the query. */
  path: string;
  key?: string;
  /** Absent when the connection was broken. */
  status?: number;
  /** Answered from memory, since its key was known. */
  repeated?: true;
  /** The fault that hit it. */
  fault?: number;
  /** Why it was refused, for developers. */
  reason?: string;
  body?: unknown;
}

export interface KeptAnswer {
  method: string;
  path: string;
  answer: Answer;
}

/** The state of one back end: `reset` makes all of it anew from the seed. */
export class BackEnd {
  readonly events = new EventEmitter<{ tenant: []; reset: [] }>();
  readonly #options: BackEndOptions;

  clock!: Clock;
  store!: Store;
  signIns!: SignIns;
  eidSignIns!: EidSignIns;
  faults!: Faults;
  ledger!: LedgerRow[];
  requests!: RequestRow[];
  /** First answers by person and idempotency key. */
  answers!: Map<string, KeptAnswer>;
  /** Other back ends may not know idempotency keys: then a repeat is a new request. */
  forgetsKeys!: boolean;
  tenant!: typeof TENANT;
  clientVersion!: unknown;
  banners!: unknown;

  constructor(options: BackEndOptions = {}) {
    this.#options = options;
    this.reset();
  }

  reset(today = this.#options.today) {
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
    const featureFlags = [...TENANT.featureFlags, ...(this.#options.features ? FURTHER_FEATURES : [])];
    this.tenant = { ...TENANT, featureFlags };
    this.clientVersion = CLIENT_VERSION;
    this.banners = BANNERS;
    plantSeed(this.store, this.clock, this.#options.scale ?? 1);
    this.events.emit('reset');
  }

  /** The person behind an `Authorization` header. */
  personOf(authorization: string | undefined) {
    const user = this.signIns.userOf(/^Bearer (.+)$/i.exec(authorization ?? '')?.[1]);
    return PEOPLE.find(person => person.user === user);
  }
}
