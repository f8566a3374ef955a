export const ReaderState = {
  NONE_CHOSEN: 'NONE_CHOSEN',
  SEARCHING: 'SEARCHING',
  CONNECTED: 'CONNECTED',
  CARD_IN: 'CARD_IN',
  /** Lasts until the screen shows the card's patient. */
  READING: 'READING',
  /** The reader was connected before. */
  LOST: 'LOST',
} as const;
export type ReaderState = (typeof ReaderState)[keyof typeof ReaderState];
