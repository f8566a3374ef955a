/** The regional hubs through which caregivers share documents and therapeutic links. */
export const Hub = { RSW: 'RSW', RSB: 'RSB', COZO: 'COZO', VZNKUL: 'VZNKUL' } as const;
export type Hub = (typeof Hub)[keyof typeof Hub];
