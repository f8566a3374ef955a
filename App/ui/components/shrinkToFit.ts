import type { TextProps } from 'react-native';

/** Keeps a text on one line, with a smaller font if it is too long. */
export const shrinkToFit: TextProps = { numberOfLines: 1, adjustsFontSizeToFit: true };
