import type { TextProps } from 'react-native';

/** Keeps a text on one line, in smaller letters where it's too long. */
export const shrinkToFit: TextProps = { numberOfLines: 1, adjustsFontSizeToFit: true };
