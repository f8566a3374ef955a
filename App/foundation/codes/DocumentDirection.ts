/**
 * Tells incoming documents from outgoing ones, with a value for unknown.
 */
export const DocumentDirection = {
  INCOMING: 'INCOMING',
  OUTGOING: 'OUTGOING',
  UNKNOWN: 'UNKNOWN',
} as const;
export type DocumentDirection = (typeof DocumentDirection)[keyof typeof DocumentDirection];
