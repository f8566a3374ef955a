import type { CardReaderEmitter, CardReaderEvents } from './cardReader.types';

type Listener = (event: never) => void;

/** For card readers without a native module. */
export function createCardReaderEmitter() {
  const listeners = new Set<{ name: string; listener: Listener }>();
  const emitter: CardReaderEmitter = {
    addListener(name, listener) {
      const entry = { name, listener };
      listeners.add(entry);
      return { remove: () => void listeners.delete(entry) };
    },
  };
  const emit = <Name extends keyof CardReaderEvents>(name: Name, event: CardReaderEvents[Name]) => {
    for (const entry of listeners) {
      if (entry.name === name) {
        entry.listener(event as never);
      }
    }
  };
  return { emitter, emit };
}
