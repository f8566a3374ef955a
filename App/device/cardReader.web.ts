import { setBluetooth } from './bluetooth.web';
import type { CardReader, CardReaderEmitter } from './cardReader.types';
import { createInventedCardReader, type CardReaderHands } from './inventedCardReader';

declare global {
  interface Window {
    /** Plays the nurse's hands, from tests and from the browser's console: `cardReader.insert('Goossens')`. */
    cardReader: CardReaderHands & { setBluetooth: typeof setBluetooth };
  }
}

/** As long as a quick card takes. */
const LATENCY_MS = 300;

const { reader, emitter, hands } = createInventedCardReader(LATENCY_MS);
window.cardReader = { ...hands, setBluetooth };

export const EidReaderModule: CardReader = reader;
export const BluetoothEmitter: CardReaderEmitter = emitter;
