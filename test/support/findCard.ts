import { EID_CARDS } from '../../server/seed/eid/cards.ts';

/** What the chip of an invented card tells. */
export const findCard = (lastName: string) => EID_CARDS.find(({ data }) => data.lastName === lastName)!.data;
