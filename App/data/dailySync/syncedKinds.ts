/*
 * Ties each resource type that can be synced to three functions: one reads its records from the
 * store, the others build the actions that remove or save records. Nothing is dispatched here, so
 * the caller has to dispatch what it gets back. Incoming records are completed, mapped or grouped
 * by patient on the way, as the store slice of their type needs.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import type { RootState } from '#/core/store/RootState';
import { SyncResourceType } from '#/foundation/codes/SyncResourceType';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import type { Observation } from '#/foundation/records/Observation';
import type { Patient } from '#/foundation/records/Patient';
import type { Residence } from '#/foundation/records/Residence';
import { MapUtil } from '#/foundation/util/MapUtil';
import {
  completeInterventionRequests,
  completeObservations,
  completePatients,
} from '#/foundation/util/completeRecords';
import { remove, updateOrAdd } from '#/foundation/util/recordLists';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import { deleteContactPersons, updateContactPersonsForPatient } from '#/data/contactPerson/contactPersonActions';
import {
  deleteInterventionRequests,
  updateOrAddInterventionRequests,
} from '#/data/intervention/interventionRequestActions';
import { deleteObservations, updateObservations } from '#/data/observation/observationActions';
import { deletePatients, updatePatients } from '#/data/patient/patientActions';
import { updateResidences } from '#/data/residence/residenceActions';
import { VisitMapper, type ApiVisit } from '#/data/workList/VisitMapper';
import { deleteVisits, updateVisits } from '#/data/workList/workListActions';

/** A record of any type. One that no longer exists has an `errorType`. */
export interface SyncedRecord {
  resourceId?: string;
  localId?: string;
  /** Absent for patients and visits. */
  patientResourceId?: string;
  version?: number;
  errorType?: string;
}

/** How records of one type are stored on this device. */
export interface SyncedKind {
  select(state: RootState): readonly SyncedRecord[];
  /**
   * The state is needed only where the action carries the whole remaining list, as for residences.
   */
  remove(records: SyncedRecord[], state: RootState): UnknownAction;
  /**
   * The list can be empty or hold several actions: contact persons and observations get one for
   * each patient.
   */
  store(records: SyncedRecord[], state: RootState): UnknownAction[];
}

/** Removes the record's type: the server groups records by `resourceType`, so the cast is safe. */
const syncedKind = <Item extends SyncedRecord>(kind: {
  select: (state: RootState) => readonly Item[];
  remove: (records: Item[], state: RootState) => UnknownAction;
  store: (records: Item[], state: RootState) => UnknownAction[];
}): SyncedKind => kind as unknown as SyncedKind;

/**
 * Related persons and care team members lie in the same map entries, so only the list that
 * `select` reads differs.
 */
const contactPersons = (list: 'relatedPersons' | 'careTeamMembers') =>
  syncedKind<ContactPerson>({
    select: ({ contactPerson }) =>
      contactPerson.contactPersonMap.flatMap((entry): ContactPerson[] => entry.contactPersons[list]),
    remove: people => deleteContactPersons(people),
    // Two people of patient A and one of patient B become two actions, the first with a group of
    // two.
    store: people =>
      [...MapUtil.groupBy(people, person => person.patientResourceId)].map(([patientId, group]) =>
        updateContactPersonsForPatient({ patientId, contactPersons: group }),
      ),
  });

/**
 * A type without an entry gives undefined, so a lookup has to be checked before use.
 */
export const syncedKinds: Record<string, SyncedKind | undefined> = {
  [SyncResourceType.PATIENT]: syncedKind<Patient>({
    select: state => state.patient.patients,
    remove: patients => deletePatients(patients),
    store: patients => [updatePatients(completePatients(patients))],
  }),
  [SyncResourceType.VISIT]: syncedKind<ApiVisit>({
    select: state => WorkListUtil.getAllVisits(state.workList.workList),
    remove: visits => deleteVisits(visits),
    // Visits arrive in the server's form and must be mapped before they are stored.
    store: visits => [updateVisits(VisitMapper.mapListToView(visits))],
  }),
  [SyncResourceType.RELATEDPERSON]: contactPersons('relatedPersons'),
  [SyncResourceType.CARETEAMMEMBER]: contactPersons('careTeamMembers'),
  [SyncResourceType.OBSERVATION]: syncedKind<Observation>({
    select: state => state.observation.patientObservations.flatMap(({ observations }) => observations),
    remove: observations => deleteObservations(observations),
    // Records are completed first and then grouped, since each action takes the observations of a
    // single patient.
    store: observations =>
      [...MapUtil.groupBy(completeObservations(observations), observation => observation.patientResourceId)].map(
        ([patientId, group]) => updateObservations({ patientId, observations: group }),
      ),
  }),
  [SyncResourceType.INTERVENTIONREQUEST]: syncedKind<InterventionRequest>({
    select: state => state.interventionRequest.interventionRequests,
    remove: requests => deleteInterventionRequests(requests),
    store: requests => [updateOrAddInterventionRequests(completeInterventionRequests(requests))],
  }),
  [SyncResourceType.RESIDENCE]: syncedKind<Residence>({
    select: state => state.residence.residences,
    // The action carries the residences that are left, not those to delete. The state must
    // therefore be current: a list built from an older one would lack residences stored since.
    remove: (residences, state) => updateResidences(remove(state.residence.residences, residences)),
    // Merges into the full list for the same reason. Two actions built from one state would each
    // lack the other's changes.
    store: (residences, state) => [updateResidences(updateOrAdd(state.residence.residences, residences))],
  }),
};
