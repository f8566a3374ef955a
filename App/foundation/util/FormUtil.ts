import emojiRegex from 'emoji-regex';

import { isBlank } from './TextUtil';

const EMOJI = emojiRegex();

export const FormUtil = {
  /** Removes emoji, and returns an empty text for blanks. */
  onChangeText: (text?: string): string => (!text || isBlank(text) ? '' : text.replace(EMOJI, '')),
};
