import { CARD_ISSUERS, EID_CARDS, type EidCard } from '#/server/seed/eid/cards';
import { signDigest } from '#/server/seed/eid/signDigest';
import type { CardReader } from './cardReader.types';
import { createCardReaderEmitter } from './createCardReaderEmitter';

/** Between one card and the next. */
const SWAP_MS = 100;
const WRONG_PIN = ['PIN_BLOCKED', 'ONE_ATTEMPT_LEFT', 'TWO_ATTEMPTS_LEFT'];

/** A reader with invented cards that behaves like a real one. Not for the phone: it would bring the cards along. */
export function createInventedCardReader(latencyMs: number) {
  const { emitter, emit } = createCardReaderEmitter();
  const stage = { latencyMs, pin: '1234' };
  /** Each stops a piece of work with a code. */
  const atWork = new Set<(code: string) => void>();
  const failures: string[] = [];
  const attemptsLeft = new Map<EidCard, number>();
  let card: EidCard | undefined;
  let isOn = true;
  let isInitialised = false;
  let isPinVerified = false;

  const stopWork = (code: string) => [...atWork].forEach(stop => stop(code));

  /** What the card answers after a while, unless it goes or the connection does. */
  const ask = <Answer>(answer: (card: EidCard) => Answer) =>
    new Promise<Answer>((resolve, reject) => {
      const stop = (code: string) => {
        clearTimeout(timer);
        atWork.delete(stop);
        reject(new Error(code));
      };
      const finish = () => {
        const problem = !isInitialised ? 'notInitialized' : !isOn ? 'readerNotFound' : failures.shift();
        if (problem || !card) {
          stop(problem ?? 'noCard');
          return;
        }
        atWork.delete(stop);
        try {
          resolve(answer(card));
        } catch (error) {
          reject(error);
        }
      };
      const timer = setTimeout(finish, stage.latencyMs);
      atWork.add(stop);
    });

  const tellCard = (isCardInserted: boolean) => isInitialised && isOn && emit('card-inserted', { isCardInserted });
  const tellConnection = () => {
    emit('reader-connection', { isReaderConnected: isOn });
    if (isOn && card) {
      tellCard(true);
    }
  };

  const reader: CardReader = {
    initConnection(model) {
      setTimeout(() => {
        isInitialised = model !== undefined;
        emit('initialised', { initialised: isInitialised });
        if (isInitialised && isOn) {
          tellConnection();
        }
      }, stage.latencyMs);
    },
    closeConnection() {
      isInitialised = false;
      stopWork('notInitialized');
      emit('initialised', { initialised: false });
    },
    readCard: () => ask(({ data }) => ({ ...data })),
    readPicture: () => ask(({ picture, data }) => ({ picture, ssin: data.ssin })),
    cancelReadCard: () => stopWork('unknownError'),
    readCertificates: () => ask(({ authenticationCertificate }) => ({ authenticationCertificate, ...CARD_ISSUERS })),
    verifyPin: pin =>
      ask(asked => {
        const left = attemptsLeft.get(asked) ?? 3;
        if (left > 0 && pin === stage.pin) {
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

  /** What a nurse does to the reader, and what goes wrong with it. */
  const hands = {
    /** Puts in the card of whoever has this last name, national number or trigram; one that is in comes out first. */
    insert(owner: string) {
      const next = EID_CARDS.find(({ user, data }) => [user, data.lastName, data.ssin].includes(owner));
      if (!next) {
        throw new Error(`No card of ${owner}. There are: ${EID_CARDS.map(({ data }) => data.lastName).join(', ')}`);
      }
      const put = () => {
        card = next;
        tellCard(true);
      };
      if (card) {
        hands.remove();
        setTimeout(put, SWAP_MS);
      } else {
        put();
      }
    },
    remove() {
      if (card) {
        card = undefined;
        isPinVerified = false;
        stopWork('noCard');
        tellCard(false);
      }
    },
    /** Off: the connection is lost, in the middle of a reading too. */
    turn(power: 'on' | 'off') {
      isOn = power === 'on';
      if (!isOn) {
        stopWork('readerNotFound');
      }
      if (isInitialised) {
        tellConnection();
      }
    },
    /** The next answers of the card, each a failure with the code given. */
    fail(...codes: string[]) {
      failures.push(...codes);
    },
    /** How long each answer takes from now on. */
    slow(milliseconds: number) {
      stage.latencyMs = milliseconds;
    },
    /** The PIN of all cards. */
    setPin(pin: string) {
      stage.pin = pin;
    },
  };
  return { reader, emitter, hands };
}

export type CardReaderHands = ReturnType<typeof createInventedCardReader>['hands'];
