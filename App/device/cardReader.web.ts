import { setBluetooth } from './bluetooth.web';
import type { CardReader, CardReaderEmitter } from './cardReader.types';
import { createInventedCardReader, type CardReaderControls } from './inventedCardReader';

declare global {
  interface Window {
    /** Inserts and removes cards, from tests and from the browser's console: `cardReader.insert('Goossens')`. */
    cardReader: CardReaderControls & { setBluetooth: typeof setBluetooth };
  }
}

/** The time that a fast card takes to answer. */
const LATENCY_MS = 300;

const { reader, emitter, controls, slot } = createInventedCardReader(LATENCY_MS);
window.cardReader = { ...controls, setBluetooth };

export const EidReaderModule: CardReader = reader;
export const BluetoothEmitter: CardReaderEmitter = emitter;
export const cardSlot = slot;
