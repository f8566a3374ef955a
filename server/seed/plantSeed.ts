/*
 * Runs the seeding steps one after another on one store, handing each the clock or the scale where
 * it takes them. No step's return value is used, so whatever a later step needs from an earlier
 * one has to come from somewhere other than this function.
 */
import type { Clock } from '../Clock.ts';
import type { Store } from '../Store.ts';
import { plantAdministration } from './administration.ts';
import { plantCareFile } from './careFile.ts';
import { plantCarePlans } from './carePlans.ts';
import { plantDocuments } from './documents.ts';
import { plantObservations } from './observations.ts';
import { plantPatients } from './patients.ts';
import { plantPeople } from './people.ts';
import { plantPlanning } from './planning.ts';
import { plantPrescriptions } from './prescriptions.ts';
import { plantQuestionnaireResponses } from './questionnaireResponses.ts';
import { plantReminders } from './reminders.ts';
import { plantResidences } from './residences.ts';
import { plantVisits } from './visits.ts';
import { plantWoundEvaluations } from './woundEvaluations.ts';

/** Fills an empty store: the same ids each time, all dates relative to today. */
export function plantSeed(store: Store, clock: Clock, scale: number) {
  // Nothing here catches an error: a step that throws ends the seeding and skips the steps below
  // it.
  plantPeople(store);
  plantPlanning(store);
  plantPatients(store, clock, scale);
  plantReminders(store, clock);
  plantResidences(store, clock);
  plantPrescriptions(store, clock);
  // Besides plantPatients, this is the only step that is given the scale.
  plantVisits(store, clock, scale);
  plantObservations(store, clock);
  plantWoundEvaluations(store);
  plantCarePlans(store, clock);
  plantCareFile(store, clock);
  plantQuestionnaireResponses(store, clock);
  plantDocuments(store, clock);
  plantAdministration(store, clock);
}
