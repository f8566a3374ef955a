import { EID_CARDS } from '../../server/seed/eid/cards.ts';

/** The chip data of an invented card. */
export const findCard = (lastName: string) => EID_CARDS.find(({ data }) => data.lastName === lastName)!.data;
