import { useEffect, useEffectEvent, useRef } from 'react';
import type { ReturnKeyTypeOptions } from 'react-native';

/** For how long after the keyboard's "next" the focus may still have to move. */
const PATIENCE_MS = 3_000;
/** For how long a text may be on its way to the next field, first in the app and then to Android's own field. */
const TRANSFER_MS = 1_000;

/** What the next field takes over. */
let early = { text: '', until: 0 };

/**
 * After the keyboard's "next", Android leaves the focus where it is until the app moves it. What she types on while the app
 * is busy then stands behind the text that she has finished: the next field takes it over. Returns what to call when, with
 * texts in the form of `value`.
 */
export const useEarlyText = (value: string, setValue: (text: string) => void, returnKeyType?: ReturnKeyTypeOptions) => {
  /** The text at "next", and what has become of it. */
  const finished = useRef<{ text: string; typed: string; until: number }>(undefined);
  /** After a take-over: the text of Android's field, which may still lack it, and the whole. */
  const taken = useRef<{ own: string; whole: string; until: number }>(undefined);

  const leave = () => {
    const { text, typed, until } = finished.current ?? { text: '', typed: '', until: 0 };
    finished.current = undefined;
    taken.current = undefined;
    if (performance.now() < until && typed !== text && typed.startsWith(text)) {
      early = { text: typed.slice(text.length), until: performance.now() + TRANSFER_MS };
      setValue(text);
    }
  };
  const end = useEffectEvent(leave);
  useEffect(() => () => end(), []);

  return {
    enter: () => {
      const now = performance.now();
      if (now < early.until) {
        taken.current = { own: value, whole: value + early.text, until: now + TRANSFER_MS };
        setValue(taken.current.whole);
      }
      early.until = 0;
    },
    /** Returns the text with what Android's field still lacks. */
    type: (text: string): string => {
      const { own, whole, until } = taken.current ?? { own: '', whole: '', until: 0 };
      const isErased = text === whole.slice(0, -1);
      const isLacking = performance.now() < until && text.startsWith(own) && text.length <= whole.length && !isErased;
      taken.current = isLacking ? { own: text, whole: whole + text.slice(own.length), until } : undefined;
      const typed = taken.current?.whole ?? text;
      if (finished.current) {
        finished.current.typed = typed;
      }
      return typed;
    },
    submit: (submitted: string) => {
      // Other keys don't leave the field.
      if (returnKeyType === 'next') {
        const text = submitted === taken.current?.own ? taken.current.whole : submitted;
        finished.current ??= { text, typed: text, until: performance.now() + PATIENCE_MS };
      }
    },
    leave,
  };
};
