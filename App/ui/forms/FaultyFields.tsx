import {
  createContext,
  useEffect,
  useEffectEvent,
  useMemo,
  useState,
  type ComponentRef,
  type ReactNode,
  type RefObject,
} from 'react';
import { useFormState } from 'react-hook-form';
import type { ScrollView, Text } from 'react-native';

/** A field with its label, so that it shows above its message. */
const FIELD_HEIGHT = 80;

type Message = RefObject<ComponentRef<typeof Text> | null>;

interface Faults {
  /** How often the form was saved or refused so far. */
  attempt: number;
  /** Of all fields; where nothing is wrong there is none. */
  messages: Set<Message>;
}

/** Absent outside forms. */
export const FaultsContext = createContext<Faults | undefined>(undefined);

interface Props {
  scroll: RefObject<ComponentRef<typeof ScrollView> | null>;
  children: ReactNode;
}

/** Around a form's messages and its scroll area, which a refused save moves to the first faulty field. */
export const FaultyFields = ({ scroll, children }: Props) => {
  const { submitCount: attempt } = useFormState();
  const [messages] = useState(() => new Set<Message>());

  const showFirst = useEffectEvent(async () => {
    const fields = scroll.current?.getInnerViewRef();
    const shown = [...messages].flatMap(({ current }) => current ?? []);
    if (!fields || shown.length === 0) {
      return;
    }
    const tops = await Promise.all(
      shown.map(message => new Promise<number>(resolve => message.measureLayout(fields, (_left, top) => resolve(top)))),
    );
    scroll.current?.scrollTo({ y: Math.max(0, Math.min(...tops) - FIELD_HEIGHT) });
  });
  useEffect(() => void showFirst(), [attempt]);

  return <FaultsContext value={useMemo(() => ({ attempt, messages }), [attempt, messages])}>{children}</FaultsContext>;
};
