import { NativeEventEmitter, TurboModuleRegistry, type TurboModule } from 'react-native';
import type { CardReader, CardReaderEmitter } from './cardReader.types';
import { createCardReaderEmitter } from './createCardReaderEmitter';

type NativeReader = CardReader & TurboModule & ConstructorParameters<typeof NativeEventEmitter>[0];

/** For builds without the native module: every reading fails as if no reader were found. */
function createMissingReader() {
  const { emitter, emit } = createCardReaderEmitter();
  const fail = () => Promise.reject(new Error('readerNotFound'));
  const reader: CardReader = {
    initConnection: () => emit('initialised', { initialised: false }),
    closeConnection() {},
    readCard: fail,
    readPicture: fail,
    cancelReadCard() {},
    readCertificates: fail,
    verifyPin: fail,
    signJWT: async () => 'ERROR',
  };
  return { reader, emitter };
}

const native = TurboModuleRegistry.get<NativeReader>('EidReaderModule');
const { reader, emitter } = native
  ? { reader: native, emitter: new NativeEventEmitter(native) as unknown as CardReaderEmitter }
  : createMissingReader();

export const EidReaderModule: CardReader = reader;
export const BluetoothEmitter: CardReaderEmitter = emitter;
