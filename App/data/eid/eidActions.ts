import { createAction } from '@reduxjs/toolkit';
import type { EidData } from '#/foundation/records/EidData';

/** How an attempt to read the card ended; one of these is there. */
export interface CardReading {
  eidData?: EidData;
  error?: string;
  noCardInserted?: boolean;
  /** The attempt failed and has already started the next one. */
  triggeredRetry?: boolean;
}

const operation = <Result = void>(type: string) => ({
  pending: createAction(`${type}/pending`),
  fulfilled: createAction<Result>(`${type}/fulfilled`),
  rejected: createAction<unknown>(`${type}/rejected`),
});

/** What the operations around a card report to the slices, in the order in which they follow each other. */
export const eidActions = {
  readCard: operation<CardReading>('eid/readCard'),
  readCardForStub: operation<{ eidData?: EidData }>('eid/readCardForStub'),
  processWithActiveVisit: operation<{ showEidInfoMatchesAlert?: boolean } | undefined>('eid/processWithActiveVisit'),
  /** Gives the photo as a data URL. */
  readEidPhoto: operation<string | undefined>('eid/readEidPhoto'),
  updateEidPatient: operation('eid/updateEidPatient'),
};
