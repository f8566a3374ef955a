import { format } from 'date-fns/format';
import { subDays } from 'date-fns/subDays';
import { expect, it } from 'vitest';
import type { TransportError } from '#/core/http/transportErrors';
import { aVisit } from '#/foundation/records/fixtures';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import { QueueObjectAction, type QueueObject } from './queueObject';
import { removeFromQueue, removeOutdatedFailedQueueEntries, resetOfflineReport, updateSyncReport } from './syncActions';
import { syncReducer } from './syncSlice';

const selected = (id: string, patientId: string): QueueObject => ({
  id,
  action: QueueObjectAction.PATIENT_SELECTED,
  request: { method: RequestMethod.POST, url: `/patient/${patientId}/selected` },
  timestamp: '2026-03-10T08:00:00',
});
const errorResponse: TransportError = { uniqueId: 'a', message: 'Geen toegang', code: 'FORBIDDEN', status: 403 };
const refuse = (queueObject: QueueObject) => removeFromQueue({ queueObject, errorResponse });

const initial = syncReducer(undefined, { type: 'start' });

it('lists a change once when the server has refused it twice', () => {
  const { failedQueueEntries } = [selected('1', 'jan'), selected('2', 'an'), selected('3', 'an')]
    .map(refuse)
    .reduce(syncReducer, initial);
  expect(failedQueueEntries.map(({ queueObject }) => queueObject.id)).toEqual(['1', '2']);
});

it('keeps what the nurse had executed each time that the server refuses to plan the visit again', () => {
  const resets = [undefined, 'Rustig', 'Onrustig'].map(note => {
    const queueObject = { ...selected(`${note}`, 'jan'), action: QueueObjectAction.RESET_VISIT, resourceId: 'visit' };
    return removeFromQueue({ queueObject, errorResponse, entered: note ? aVisit({ note }) : undefined });
  });
  const { failedQueueEntries } = resets.reduce(syncReducer, initial);
  expect(failedQueueEntries.map(({ entered }) => entered?.note)).toEqual([undefined, 'Rustig', 'Onrustig']);
});

it('keeps a refusal that is added to the report while the report is being sent', () => {
  const sent = syncReducer(initial, refuse(selected('1', 'jan')));
  const grown = syncReducer(sent, refuse(selected('2', 'an')));
  const { offlineReport } = syncReducer(grown, resetOfflineReport(sent.offlineReport!));
  expect(offlineReport?.failedQueueEntries.map(({ queueObject }) => queueObject.id)).toEqual(['2']);
  expect(syncReducer(sent, resetOfflineReport(sent.offlineReport!)).offlineReport).toBeUndefined();
});

it('keeps failed changes for five days', () => {
  const failed = [5, 6].map(days => ({
    queueObject: selected(String(days), 'jan'),
    timestamp: format(subDays(new Date(), days), "yyyy-MM-dd'T'HH:mm:ss"),
    errorResponse,
  }));
  const { failedQueueEntries } = syncReducer(
    { ...initial, failedQueueEntries: failed },
    removeOutdatedFailedQueueEntries(),
  );
  expect(failedQueueEntries).toEqual([failed[0]]);
});

it('adds up the counts of several syncs', () => {
  const { syncReport } = [{ deletedCount: 3 }, { deletedCount: 1, duration: ['0h 0m 1s'] }]
    .map(updateSyncReport)
    .reduce(syncReducer, initial);
  expect(syncReport).toEqual({
    syncedCount: 0,
    noUpdateNeededCount: 0,
    addedCount: 0,
    deletedCount: 4,
    updatedCount: 0,
    duration: ['0h 0m 1s'],
    error: [],
  });
});
