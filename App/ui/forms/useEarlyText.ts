import { useEffect, useEffectEvent, useRef } from 'react';

/** For how long after the keyboard's "next" the focus may still have to move. */
const PATIENCE_MS = 3_000;

/** What the next field takes over. */
let early = { text: '', until: 0 };

/**
 * After the keyboard's "next", Android leaves the focus where it is until the app moves it. What she types on while the app
 * is busy then stands behind the text that she has finished: the next field takes it over. Returns what to call when.
 */
export const useEarlyText = (value: string, setValue: (text: string) => void) => {
  /** The text at "next", and what has become of it. */
  const finished = useRef<{ text: string; typed: string; until: number }>(undefined);

  const leave = () => {
    const { text, typed, until } = finished.current ?? { text: '', typed: '', until: 0 };
    finished.current = undefined;
    if (performance.now() < until && typed !== text && typed.startsWith(text)) {
      early = { text: typed.slice(text.length), until };
      setValue(text);
    }
  };
  const end = useEffectEvent(leave);
  useEffect(() => () => end(), []);

  return {
    enter: () => {
      if (performance.now() < early.until) {
        setValue(value + early.text);
      }
      early.until = 0;
    },
    type: (typed: string) => {
      if (finished.current) {
        finished.current.typed = typed;
      }
    },
    /** Only for a key that leaves the field. */
    next: (text: string) => {
      finished.current ??= { text, typed: text, until: performance.now() + PATIENCE_MS };
    },
    leave,
  };
};
