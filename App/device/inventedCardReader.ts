import { CARD_ISSUERS, EID_CARDS, type EidCard } from '#/server/seed/eid/cards';
import { signDigest } from '#/server/seed/eid/signDigest';
import type { CardReader } from './cardReader.types';
import { createCardReaderEmitter } from './createCardReaderEmitter';

/** The time between one card and the next. */
const SWAP_MS = 100;
const WRONG_PIN = ['PIN_BLOCKED', 'ONE_ATTEMPT_LEFT', 'TWO_ATTEMPTS_LEFT'];

/** Behaves like a real reader. Not for the phone: the invented cards would be part of its bundle. */
export function createInventedCardReader(latencyMs: number) {
  const { emitter, emit } = createCardReaderEmitter();
  const settings = { latencyMs, pin: '1234' };
  /** The card's pending answers: each function makes one fail with a code. */
  const pendingStops = new Set<(code: string) => void>();
  const failures: string[] = [];
  const attemptsLeft = new Map<EidCard, number>();
  const watchers = new Set<() => void>();
  let card: EidCard | undefined;
  let isOn = true;
  let isInitialised = false;
  let isPinVerified = false;

  const stopPending = (code: string) => [...pendingStops].forEach(stop => stop(code));

  /** Answers after a while, unless the card is removed or the connection lost before. */
  const ask = <Answer>(answer: (card: EidCard) => Answer) =>
    new Promise<Answer>((resolve, reject) => {
      const stop = (code: string) => {
        clearTimeout(timer);
        pendingStops.delete(stop);
        reject(new Error(code));
      };
      const finish = () => {
        const problem = !isInitialised ? 'notInitialized' : !isOn ? 'readerNotFound' : failures.shift();
        if (problem || !card) {
          stop(problem ?? 'noCard');
          return;
        }
        pendingStops.delete(stop);
        try {
          resolve(answer(card));
        } catch (error) {
          reject(error);
        }
      };
      const timer = setTimeout(finish, settings.latencyMs);
      pendingStops.add(stop);
    });

  const swap = (next?: EidCard) => {
    card = next;
    watchers.forEach(watch => watch());
  };
  const emitCard = (isCardInserted: boolean) => isInitialised && isOn && emit('card-inserted', { isCardInserted });
  const emitConnection = () => {
    emit('reader-connection', { isReaderConnected: isOn });
    if (isOn && card) {
      emitCard(true);
    }
  };

  const reader: CardReader = {
    initConnection(model) {
      setTimeout(() => {
        isInitialised = model !== undefined;
        emit('initialised', { initialised: isInitialised });
        if (isInitialised && isOn) {
          emitConnection();
        }
      }, settings.latencyMs);
    },
    closeConnection() {
      isInitialised = false;
      stopPending('notInitialized');
      emit('initialised', { initialised: false });
    },
    readCard: () => ask(({ data }) => ({ ...data })),
    readPicture: () => ask(({ picture, data }) => ({ picture, ssin: data.ssin })),
    cancelReadCard: () => stopPending('unknownError'),
    readCertificates: () => ask(({ authenticationCertificate }) => ({ authenticationCertificate, ...CARD_ISSUERS })),
    verifyPin: pin =>
      ask(asked => {
        const left = attemptsLeft.get(asked) ?? 3;
        if (left > 0 && pin === settings.pin) {
          attemptsLeft.delete(asked);
          isPinVerified = true;
          return;
        }
        const rest = Math.max(left - 1, 0);
        attemptsLeft.set(asked, rest);
        throw new Error(WRONG_PIN[rest]);
      }),
    signJWT: (digest, algorithm) =>
      ask(({ key }) => (isPinVerified && algorithm === 'RS256' ? signDigest(digest, key) : 'ERROR')).catch(
        () => 'ERROR',
      ),
  };

  /** Simulates what a nurse does with the reader, and its failures. */
  const controls = {
    /** Inserts the card of whoever has this last name, national number or trigram; another one is removed first. */
    insert(owner: string) {
      const next = EID_CARDS.find(({ user, data }) => [user, data.lastName, data.ssin].includes(owner));
      if (!next) {
        throw new Error(`No card of ${owner}. There are: ${EID_CARDS.map(({ data }) => data.lastName).join(', ')}`);
      }
      const put = () => {
        swap(next);
        emitCard(true);
      };
      if (card) {
        controls.remove();
        setTimeout(put, SWAP_MS);
      } else {
        put();
      }
    },
    remove() {
      if (card) {
        swap();
        isPinVerified = false;
        stopPending('noCard');
        emitCard(false);
      }
    },
    /** Off: the connection is lost, in the middle of a reading too. */
    turn(power: 'on' | 'off') {
      isOn = power === 'on';
      if (!isOn) {
        stopPending('readerNotFound');
      }
      if (isInitialised) {
        emitConnection();
      }
    },
    /** The next answers of the card, each a failure with the code given. */
    fail(...codes: string[]) {
      failures.push(...codes);
    },
    /** How long each answer takes from now on. */
    slow(milliseconds: number) {
      settings.latencyMs = milliseconds;
    },
    /** The PIN of all cards. */
    setPin(pin: string) {
      settings.pin = pin;
    },
  };
  /** What can be seen of the reader. */
  const slot = {
    cards: EID_CARDS,
    getCard: () => card,
    watch(watcher: () => void) {
      watchers.add(watcher);
      return () => void watchers.delete(watcher);
    },
  };
  return { reader, emitter, controls, slot };
}

export type CardReaderControls = ReturnType<typeof createInventedCardReader>['controls'];
