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

/** Scrolls so far above the message that its field is visible too. */
const FIELD_HEIGHT = 80;

type Message = RefObject<ComponentRef<typeof Text> | null>;

interface FormErrors {
  /** How often the form was submitted. */
  attempt: number;
  /** Refs of all fields' messages, empty where there is no error. */
  messages: Set<Message>;
}

/** Undefined outside forms. */
export const FormErrorsContext = createContext<FormErrors | undefined>(undefined);

interface Props {
  scroll: RefObject<ComponentRef<typeof ScrollView> | null>;
  children: ReactNode;
}

/** Wraps a form's scroll view. After a submit with errors, it scrolls to the first of them. */
export const FormErrorsProvider = ({ scroll, children }: Props) => {
  const { submitCount: attempt } = useFormState();
  const [messages] = useState(() => new Set<Message>());

  const scrollToFirst = useEffectEvent(async () => {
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
  useEffect(() => void scrollToFirst(), [attempt]);

  return (
    <FormErrorsContext value={useMemo(() => ({ attempt, messages }), [attempt, messages])}>
      {children}
    </FormErrorsContext>
  );
};
