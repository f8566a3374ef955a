import { setTimeout as pause } from 'node:timers/promises';
import type { LedgerRow, RequestRow } from '../../server/BackEnd.ts';
import type { FaultRequest } from '../../server/Faults.ts';

/** Controls a running back end. */
export class TestServer {
  url: string;

  constructor(url = '') {
    this.url = url;
  }

  async control<Answer = unknown>(method: string, path: string, body?: unknown): Promise<Answer> {
    const response = await fetch(`${this.url}/control/${path}`, {
      method,
      headers: body === undefined ? {} : { 'Content-Type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    const text = await response.text();
    if (!response.ok) {
      throw new Error(`${method} /control/${path} gave ${response.status}: ${text}`);
    }
    return (text ? JSON.parse(text) : undefined) as Answer;
  }

  disturb(fault: FaultRequest) {
    return this.control('POST', 'faults', fault);
  }

  /** Waits until faults have hit so many requests. */
  async untilHit(requests = 1) {
    while ((await this.readRequests()).filter(({ fault }) => fault).length < requests) {
      await pause(5);
    }
  }

  /**
   * Waits until a nurse's app has loaded her worklist from the server, after the request with the number `since`. Before
   * that, it refuses whatever needs a connection.
   */
  async untilDayIsLoaded(nurse = 'MVE', since = 0) {
    const isWorkListRead = ({ user, path, status }: RequestRow) =>
      user === nurse && path.includes('/visit/summary/paged') && status === 200;
    while (!(await this.readRequests(since)).some(isWorkListRead)) {
      await pause(50);
    }
  }

  /** Also sends the answers that were held. */
  endFaults() {
    return this.control('DELETE', 'faults');
  }

  /** The successful writes, in order. */
  readLedger() {
    return this.control<LedgerRow[]>('GET', 'ledger');
  }

  /** All received requests, or those after the given number. */
  readRequests(since = 0) {
    return this.control<RequestRow[]>('GET', `requests?since=${since}`);
  }
}
