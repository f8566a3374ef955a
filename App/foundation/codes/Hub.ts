/** The regional hubs that documents and therapeutic links go to. */
export const Hub = { RSW: 'RSW', RSB: 'RSB', COZO: 'COZO', VZNKUL: 'VZNKUL' } as const;
export type Hub = (typeof Hub)[keyof typeof Hub];
