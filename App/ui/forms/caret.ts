import type { TextInputChangeEvent, TextInputInstance } from 'react-native';

/** Gives a field the focus, so that more is written behind its text. Android puts the caret there by itself. */
export const focusAtEnd = (input: TextInputInstance) => input.focus();

/** Returns where the caret stands after a change of the text. */
export const getCaret = ({ nativeEvent }: TextInputChangeEvent): number | undefined => nativeEvent.selection?.end;

export const setCaret = (input: TextInputInstance, position: number) => input.setSelection(position, position);
