import type { TextInputChangeEvent, TextInputInstance } from 'react-native';

// react-native-web gives the element itself.
const toElement = (input: unknown) => input as HTMLInputElement;

export const focusAtEnd = (input: TextInputInstance) => {
  // Whoever is in the field already keeps what she has selected there.
  if (!input.isFocused()) {
    input.focus();
    setCaret(input, toElement(input).value.length);
  }
};

export const getCaret = ({ target }: TextInputChangeEvent) => toElement(target).selectionEnd ?? undefined;

export const setCaret = (input: TextInputInstance, position: number) =>
  toElement(input).setSelectionRange(position, position);
