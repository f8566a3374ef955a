import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setImmediate as nextTick, setTimeout as pause } from 'node:timers/promises';
import { setAppLock } from '#/core/auth/authActions';
import { login } from '#/core/auth/authAsyncThunks';
import { ENVIRONMENTS } from '#/core/config/environments';
import { setApiUrlAndAgent } from '#/core/http/ApiSettings';
import { createStore } from '#/root/createStore';
import type { RootState } from '#/core/store/RootState';
import { initialize } from '#/startup/startupAsyncThunks';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { setConnection } from '#/core/connection/connectionSlice';
import { visitor } from '#/device/authorizationPage.node';
import { openStateDatabase } from '#/device/stateDatabase.node';

/** The app's real store on a simulated phone. Only what it has persisted survives `kill`. */
export class Phone {
  #file = '';
  #app!: ReturnType<typeof createStore>;
  #isAlive = { value: true };
  isDiskFull = false;

  static async start(url: string): Promise<Phone> {
    const phone = new Phone();
    await phone.install(url);
    return phone;
  }

  /** Resets it to a new phone, with nothing stored, that uses the back end at `url`. */
  async install(url: string) {
    for (const environment of ENVIRONMENTS) {
      Object.assign(environment, { baseUrl: url, bannerUrl: url, matomoUrl: `${url}/matomo.php` });
      environment.authConfig.serviceConfiguration = {
        authorizationEndpoint: `${url}/oauth/authorize?brand=MIREVAL_NURSE`,
        tokenEndpoint: `${url}/oauth/token`,
        revocationEndpoint: `${url}/oauth/revoke`,
      };
    }
    setApiUrlAndAgent(url);
    this.#file = join(mkdtempSync(join(tmpdir(), 'phone-')), 'state.db');
    this.isDiskFull = false;
    await this.open();
  }

  get state(): RootState {
    return this.#app.store.getState();
  }

  get dispatch() {
    return this.#app.store.dispatch;
  }

  /** Starts the app with the state that an earlier run has persisted. */
  async open() {
    const isAlive = { value: true };
    this.#isAlive = isAlive;
    const database = openStateDatabase(this.#file);
    this.#app = createStore({
      database: {
        ...database,
        write: async (rows, deletedIds) => {
          // Lets a test kill the app before the write, or before the app learns that it succeeded.
          await nextTick();
          if (this.isDiskFull) {
            throw new Error('The disk is full');
          }
          if (isAlive.value) {
            await database.write(rows, deletedIds);
            await nextTick();
          }
          if (!isAlive.value) {
            await new Promise(() => undefined);
          }
        },
      },
    });
    await this.#app.restored;
  }

  /** Waits until the current state is persisted. */
  whenStored() {
    return this.#app.whenStored();
  }

  /** From now on, nothing is persisted and no request is sent. */
  kill() {
    this.#isAlive.value = false;
    this.dispatch(setConnection(false));
  }

  /** Rewrites the persisted rows while the app is closed, as if another version had written them. */
  async rewriteDisk(rewrite: (row: { id: string; value: string }) => string) {
    const database = openStateDatabase(this.#file);
    await database.write(
      (await database.readAll()).map(row => ({ id: row.id, value: rewrite(row) })),
      [],
    );
  }

  async restart() {
    this.kill();
    await this.open();
  }

  async signIn(user?: string) {
    await this.logIn(user);
    await this.unlock();
  }

  /** The app stays locked: nothing is loaded yet. */
  async logIn(user = 'MVE') {
    visitor.user = user;
    this.dispatch(setConnection(true));
    await this.dispatch(login()).unwrap();
  }

  /** Unlocks with a connection and waits until the app is up to date. */
  async unlock() {
    this.dispatch(setConnection(true));
    const start = this.dispatch(initialize());
    this.dispatch(setAppLock(false));
    await start;
    await this.until(() => !this.state.app.initializing && !this.state.app.initializingOnline);
  }

  async goOnline() {
    this.dispatch(setConnection(true));
    await this.until(() => selectCanPerformOnline(this.state));
  }

  goOffline() {
    this.dispatch(setConnection(false));
  }

  async until(condition: () => boolean, timeout = 30_000) {
    const end = performance.now() + timeout;
    while (!condition()) {
      if (performance.now() > end) {
        throw new Error(`Still waiting for ${condition.toString()}`);
      }
      await pause(5);
    }
    await pause(Number(process.env.SLOW ?? 0));
  }

  dispose() {
    this.kill();
    rmSync(join(this.#file, '..'), { recursive: true, force: true });
  }
}
