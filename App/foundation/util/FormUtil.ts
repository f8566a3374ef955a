import emojiRegex from 'emoji-regex';

import { isBlank } from './TextUtil';

const EMOJI = emojiRegex();

export const FormUtil = {
  /** What a text field keeps of the typed text: no emoji, and nothing at all when there are only blanks. */
  onChangeText: (text?: string): string => (!text || isBlank(text) ? '' : text.replace(EMOJI, '')),
};
