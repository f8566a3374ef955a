/*
 * Joins the route arrays of the separate areas into the flat list `ROUTES`. Nothing is decided
 * here: each area builds its own routes when its module loads, and a new area needs both an import
 * and a spread below.
 */
import type { Route } from '../Route.ts';
import { carePlanRoutes } from './carePlans.ts';
import { clientVersionRoutes } from './clientVersion.ts';
import { colleagueRoutes } from './colleagues.ts';
import { consentRoutes } from './consents.ts';
import { contactPersonRoutes } from './contactPersons.ts';
import { documentRoutes } from './documents.ts';
import { journalRoutes } from './journal.ts';
import { medicationSchemeRoutes } from './medicationSchemes.ts';
import { observationRoutes } from './observations.ts';
import { offlineReportRoutes } from './offlineReport.ts';
import { patientRoutes } from './patients.ts';
import { planningRoutes } from './planning.ts';
import { prescriptionRoutes } from './prescriptions.ts';
import { questionnaireRoutes } from './questionnaires.ts';
import { referenceDataRoutes } from './referenceData.ts';
import { reminderRoutes } from './reminders.ts';
import { syncRoutes } from './sync.ts';
import { tenantRoutes } from './tenant.ts';
import { userRoutes } from './user.ts';
import { visitRoutes } from './visits.ts';
import { woundConditionRoutes } from './woundConditions.ts';

/**
 * Spreading keeps the order within an area. That order can matter where two patterns fit one path:
 * `colleagueRoutes` has `/api/practitionerRole/tenant` ahead of `/api/practitionerRole/:id`.
 * `readonly` makes the compiler refuse changes through this name.
 */
export const ROUTES: readonly Route[] = [
  ...carePlanRoutes,
  ...clientVersionRoutes,
  ...colleagueRoutes,
  ...consentRoutes,
  ...contactPersonRoutes,
  ...documentRoutes,
  ...journalRoutes,
  ...medicationSchemeRoutes,
  ...observationRoutes,
  ...offlineReportRoutes,
  ...patientRoutes,
  ...planningRoutes,
  ...prescriptionRoutes,
  ...questionnaireRoutes,
  ...referenceDataRoutes,
  ...reminderRoutes,
  ...syncRoutes,
  ...tenantRoutes,
  ...userRoutes,
  ...visitRoutes,
  ...woundConditionRoutes,
];
