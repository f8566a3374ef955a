import type { CardReader, CardReaderEmitter } from './cardReader.types';
import { createInventedCardReader } from './inventedCardReader';

const { reader, emitter, controls } = createInventedCardReader(0);

/** Inserts and removes cards, for tests. */
export const cardReader = controls;
export const EidReaderModule: CardReader = reader;
export const BluetoothEmitter: CardReaderEmitter = emitter;
