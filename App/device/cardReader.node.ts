import type { CardReader, CardReaderEmitter } from './cardReader.types';
import { createInventedCardReader } from './inventedCardReader';

const { reader, emitter, hands } = createInventedCardReader(0);

/** Plays the nurse's hands. */
export const cardReader = hands;
export const EidReaderModule: CardReader = reader;
export const BluetoothEmitter: CardReaderEmitter = emitter;
