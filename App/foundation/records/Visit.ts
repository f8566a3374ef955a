/*
 * Defines a visit, makes new ones and builds the schemas that check them. `visitValidation` holds
 * the shared rules; the schemas for planning and executing replace whole fields of it through
 * `shape`, so a rule on a replaced field has to be repeated there. Planning takes planned care
 * acts from today on, executing takes the other statuses up to today. Executing a planned visit
 * also compares the number of the identity validation with the patient's, both trimmed and with a
 * missing one read as blank.
 */
import { array, boolean, object, string } from 'yup';

import { i18n } from '#/localisation/i18n';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { VisitExceptions } from '#/foundation/codes/VisitExceptions';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import {
  defaultDateTimeSchema,
  defaultNumberSchema,
  defaultResourceIdSchema,
  defaultStringSchema,
  requiredDateSchema,
} from '#/foundation/schema/schemaBuilders';
import { DateUtil } from '#/foundation/util/DateUtil';
import type { Document } from './Document';
import { domainBaseTypeValidation } from './DomainBaseType';
import type { DomainBaseType } from './DomainBaseType';
import { executedLocationValidation } from './ExecutedLocation';
import type { ExecutedLocation } from './ExecutedLocation';
import { identityValidationScheme } from './IdentityValidation';
import type { IdentityValidation } from './IdentityValidation';
import { interventionValidation } from './Intervention';
import type { Intervention } from './Intervention';
import type { Patient } from './Patient';
import type { PractitionerRole } from './PractitionerRole';
import type { StatusReasonCode } from './StatusReasonCode';

export interface Visit extends DomainBaseType {
  patient: Patient;
  executor?: PractitionerRole;
  /** The attesting nurse. */
  supervisingNurse?: PractitionerRole;
  /**
   * Once this is no longer PLANNED, a differing number in the identity validation is accepted.
   */
  status: VisitStatus;
  /** "yyyy-MM-dd" */
  date: string;
  /** "HH:mm" */
  time?: string;
  timePinned?: boolean;
  language?: string;
  /**
   * Needs at least one entry when planning, but may be empty when executing.
   */
  interventions: Intervention[];
  exceptionalEventType: VisitExceptions;
  /**
   * Optional in the type, yet a visit without it fails on the location's `description` and
   * `automaticLocation`.
   */
  location?: ExecutedLocation;
  identityValidation?: IdentityValidation;
  documents?: Document[];
  /**
   * Either absent or an id of 36 characters; the schema refuses an empty text.
   */
  tourResourceId?: string;
  dayPartResourceId?: string;
  note?: string;
  /** Local date and time, without a zone. */
  executionDateTime?: string;
  /**
   * The schemas check that this is an array, not what its entries contain.
   */
  statusReasonCodes?: StatusReasonCode[];
  /** The nurse's own reason, when the list has no suitable one. */
  statusReasonCodeText?: string;
  encounterResourceId?: string;
  /** Each key, such as "VISIT_UPDATE", forbids that action, whatever its value. */
  disallowedActions?: Record<string, unknown>;
}

/** A visit that the server doesn't know yet. */
export type VisitCreateRequest = Omit<Visit, 'resourceId' | 'version'>;

/**
 * Starts a planned visit. A missing date becomes an empty text, which the schemas refuse, so a
 * date, a location and at least one intervention have to be filled in before it passes
 * `createVisitValidation`.
 */
export const defaultVisitCreateRequest = (
  patient: Patient,
  language?: string,
  date?: string,
  time?: string,
  executor?: PractitionerRole,
): VisitCreateRequest => ({
  status: VisitStatus.PLANNED,
  patient,
  executor,
  time,
  language,
  date: date ?? '',
  interventions: [],
  timePinned: true,
  exceptionalEventType: VisitExceptions.NONE,
});

/**
 * Adds an empty id and version 1 to the same defaults. `executeVisitValidation` reports that empty
 * id as required.
 */
export const defaultVisit = (
  patient: Patient,
  language?: string,
  date?: string,
  time?: string,
  executor?: PractitionerRole,
): Visit => ({ resourceId: '', version: 1, ...defaultVisitCreateRequest(patient, language, date, time, executor) });

/**
 * Without `allowedStatuses`, the message is undefined as well. `required` refuses a missing list
 * but accepts an empty one, so callers that need an intervention add `min(1)` themselves.
 */
const interventionsValidation = (allowedStatuses?: InterventionStatus[]) =>
  array()
    .of(interventionValidation(allowedStatuses, allowedStatuses && i18n.t('visitForm.interventionStatusInvalid')))
    .required(i18n.t('form.validation.required'));

/**
 * Looks up its texts on each call, so a schema made before a change of language keeps the old
 * ones. `default(undefined)` on the identity validation keeps yup from building an object out of
 * its fields when there is none, and then checking that object.
 */
export const visitValidation = () => {
  const required = i18n.t('form.validation.required');
  return domainBaseTypeValidation().shape({
    // The fields of other records aren't validated here, where the nurse couldn't correct them.
    patient: object().required(required),
    executor: object(),
    supervisingNurse: object(),
    status: string().oneOf(Object.values(VisitStatus)).required(required),
    date: requiredDateSchema(),
    time: defaultStringSchema(),
    timePinned: boolean(),
    language: defaultStringSchema(),
    interventions: interventionsValidation().min(1, i18n.t('visitTabScreen.noInterventions')),
    exceptionalEventType: string().oneOf(Object.values(VisitExceptions)).required(required),
    location: executedLocationValidation(),
    identityValidation: identityValidationScheme().default(undefined).optional(),
    documents: array(),
    tourResourceId: defaultResourceIdSchema(),
    dayPartResourceId: defaultResourceIdSchema(),
    note: string(),
    executionDateTime: defaultDateTimeSchema(),
    statusReasonCodes: array(),
    statusReasonCodeText: defaultStringSchema(),
    disallowedActions: object(),
  });
};

/** For executing a visit and for changing an executed one. */
export const executeVisitValidation = () =>
  visitValidation().shape({
    // Invoicing changes the status of care acts, and the visit can still be changed afterwards.
    interventions: interventionsValidation(
      Object.values(InterventionStatus).filter(status => status !== InterventionStatus.PLANNED),
    ),
    identityValidation: identityValidationScheme()
      .default(undefined)
      .optional()
      .test(
        'validSsin',
        getErrorMessage(ErrorMessageKey.WRONG_IDENTITY_VALIDATION),
        // A patient without a national number has a blank one here. After the visit, she may get another one.
        (validation, { parent }) =>
          !validation ||
          (parent as Visit).status !== VisitStatus.PLANNED ||
          (validation.ssin ?? '').trim() === ((parent as Visit).patient?.ssin ?? '').trim(),
      ),
    date: requiredDateSchema().test(
      'isNotInFuture',
      i18n.t('visitTabScreen.futureVisit'),
      date => !DateUtil.isDateInFuture(date),
    ),
  });

/**
 * Lets the id and version be absent, as in a `VisitCreateRequest`. The minimum of one intervention
 * is repeated because this field replaces the one of `visitValidation`. Today still passes: on 10
 * March, a visit of that day is accepted and one of 9 March is refused.
 */
export const createVisitValidation = () =>
  visitValidation().shape({
    resourceId: defaultResourceIdSchema(),
    version: defaultNumberSchema(),
    interventions: interventionsValidation([InterventionStatus.PLANNED]).min(
      1,
      i18n.t('visitTabScreen.noInterventions'),
    ),
    date: requiredDateSchema().test(
      'isNotInPast',
      i18n.t('form.validation.date.pastDate'),
      date => !DateUtil.isDateInPast(date),
    ),
  });
