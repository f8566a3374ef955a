/** What the card reader is doing. */
export const ReaderState = {
  NONE_CHOSEN: 'NONE_CHOSEN',
  SEARCHING: 'SEARCHING',
  CONNECTED: 'CONNECTED',
  CARD_IN: 'CARD_IN',
  /** Until the patient of the card is on the screen. */
  READING: 'READING',
  /** It was connected before. */
  LOST: 'LOST',
} as const;
export type ReaderState = (typeof ReaderState)[keyof typeof ReaderState];
