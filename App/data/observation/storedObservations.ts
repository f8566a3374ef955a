import type { Observation } from '#/foundation/records/Observation';
import type { PatientObservations } from '#/foundation/records/PatientObservations';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import type { ObservationState } from './observationSlice';

/** `author` and `owner` are indexes in `people`. */
type StoredObservation = Omit<Observation, 'author' | 'owner'> & { author?: number; owner?: number };

interface StoredPatientObservations {
  patientId: string;
  people: PractitionerRole[];
  observations: StoredObservation[];
}

export interface StoredObservations extends Omit<ObservationState, 'patientObservations'> {
  /** Earlier versions persisted `PatientObservations` unchanged. */
  patientObservations?: (StoredPatientObservations | PatientObservations)[] | null;
}

/** Returns the same object for unchanged observations, so that they aren't persisted again. */
const storedEntries = new WeakMap<PatientObservations, StoredPatientObservations>();

function store(entry: PatientObservations): StoredPatientObservations {
  const known = storedEntries.get(entry);
  if (known) {
    return known;
  }
  const places = new Map<string, number>();
  const people: PractitionerRole[] = [];
  const findPlace = (person?: PractitionerRole) => {
    if (!person) {
      return undefined;
    }
    const key = JSON.stringify(person);
    const place = places.get(key) ?? people.push(person) - 1;
    places.set(key, place);
    return place;
  };
  const observations = entry.observations.map(observation => ({
    ...observation,
    author: findPlace(observation.author),
    owner: findPlace(observation.owner),
  }));
  const stored = { ...entry, people, observations };
  storedEntries.set(entry, stored);
  return stored;
}

function restore(stored: StoredPatientObservations | PatientObservations): PatientObservations {
  if (!('people' in stored)) {
    return stored;
  }
  const { people, observations, ...rest } = stored;
  const findPerson = (place?: number) => (place === undefined ? undefined : people[place]);
  const entry = {
    ...rest,
    observations: observations.map(observation => ({
      ...observation,
      author: findPerson(observation.author),
      owner: findPerson(observation.owner),
    })),
  } as PatientObservations;
  storedEntries.set(entry, stored);
  return entry;
}

/**
 * Persists each author and owner once per patient: repeated in every observation, they would take most of the space.
 */
export const storedObservations = {
  in: ({ patientObservations, ...rest }: ObservationState): StoredObservations => ({
    ...rest,
    patientObservations: patientObservations.map(store),
  }),
  out: ({ patientObservations, ...rest }: StoredObservations): ObservationState => ({
    ...rest,
    patientObservations: (patientObservations ?? []).map(restore),
  }),
};
