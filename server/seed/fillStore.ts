/*
 * Runs the seeders one after another on the same store. The scale reaches only patients and
 * visits, so the other parts keep their size whatever its value.
 */
import type { Clock } from '../Clock.ts';
import type { Store } from '../Store.ts';
import { addAdministration } from './administration.ts';
import { addCareFile } from './careFile.ts';
import { addCarePlans } from './carePlans.ts';
import { addDocuments } from './documents.ts';
import { addObservations } from './observations.ts';
import { addPatients } from './patients.ts';
import { addPeople } from './people.ts';
import { addPlanning } from './planning.ts';
import { addPrescriptions } from './prescriptions.ts';
import { addQuestionnaireResponses } from './questionnaireResponses.ts';
import { addReminders } from './reminders.ts';
import { addResidences } from './residences.ts';
import { addVisits } from './visits.ts';
import { addWoundEvaluations } from './woundEvaluations.ts';

/** Fills an empty store: always with the same ids, and with dates relative to today. */
export function fillStore(store: Store, clock: Clock, scale: number) {
  // People and planning get no clock, so nothing they add can depend on the clock given here.
  addPeople(store);
  addPlanning(store);
  addPatients(store, clock, scale);
  addReminders(store, clock);
  addResidences(store, clock);
  addPrescriptions(store, clock);
  addVisits(store, clock, scale);
  addObservations(store, clock);
  // Runs before addCarePlans creates the wounds, so it cannot look them up in the store.
  addWoundEvaluations(store);
  // Stores the wounds under the fixed ids of carePlanIds.ts.
  addCarePlans(store, clock);
  addCareFile(store, clock);
  addQuestionnaireResponses(store, clock);
  addDocuments(store, clock);
  addAdministration(store, clock);
}
