/*
 * Serves the journal of one patient and the handover between nurses. A handover starts from the
 * visits of a day, reduces them to distinct patients and attaches that day's journal entries. One
 * route gives the whole result and another just the patients, so both show the same people.
 */
import { journalOf, journalPage } from '../journal.ts';
import type { Call } from '../Call.ts';
import { PATIENTS, VISITS } from '../kinds.ts';
import type { Route } from '../Route.ts';

/** Returns what happened that day with the patients that this nurse visits, or whose care she attests. */
function handover(call: Call) {
  const date = call.queryDate('date') ?? call.clock.today();
  // Either role is enough. A visit that lacks an executor or a supervising nurse simply doesn't
  // match on that role.
  const ids = call
    .all(VISITS)
    .filter(visit => visit.date === date)
    .filter(({ executor, supervisingNurse }) =>
      [executor, supervisingNurse].some(nurse => nurse?.resourceId === call.person.roleId),
    )
    .map(({ patient }) => patient.resourceId);
  // The set removes repeats, as a patient visited twice that day would otherwise appear twice.
  // Entries are chosen by prefix: with date 2024-05-03, an `actionDate` of 2024-05-03T08:15 fits.
  // Patients left without entries are dropped.
  return [...new Set(ids)]
    .map(id => ({
      patient: call.getRecord(PATIENTS, id),
      journalEntries: journalOf(call, id).filter(({ actionDate }) => actionDate.startsWith(date)),
    }))
    .filter(({ journalEntries }) => journalEntries.length > 0)
    .map(({ patient: { resourceId, firstName, lastName, birthDate }, journalEntries }) => ({
      patient: { resourceId, firstName, lastName, birthDate },
      journalEntries,
    }));
}

export const journalRoutes: Route[] = [
  {
    method: 'GET',
    path: '/api/patient/:patient/record',
    right: 'JOURNAL READ',
    secondVersion: true,
    answer: call =>
      journalPage(
        journalOf(call, call.param('patient'), call.queryText('conditionResourceId')),
        call.queryDate('startDate') ?? call.clock.today(),
      ),
  },
  {
    method: 'GET',
    path: '/api/handover/patients',
    right: 'VISIT READ',
    // Takes the patients from the full handover, so somebody visited without a journal entry that
    // day is missing here as well.
    answer: call => ({ patients: handover(call).map(({ patient }) => patient) }),
  },
  {
    method: 'GET',
    path: '/api/handover',
    right: 'VISIT READ',
    secondVersion: true,
    answer: call => ({ handoverEntries: handover(call) }),
  },
];
