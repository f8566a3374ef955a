import type { Observation } from '#/foundation/records/Observation';
import type { PatientObservations } from '#/foundation/records/PatientObservations';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';
import type { ObservationState } from './observationSlice';

/** Author and owner by their place in `people`. */
type StoredObservation = Omit<Observation, 'author' | 'owner'> & { author?: number; owner?: number };

interface StoredPatientObservations {
  patientId: string;
  people: PractitionerRole[];
  observations: StoredObservation[];
}

export interface StoredObservations extends Omit<ObservationState, 'patientObservations'> {
  /** Earlier versions stored them as they are. */
  patientObservations?: (StoredPatientObservations | PatientObservations)[] | null;
}

/** A patient whose observations are the same keeps the same stored object, so that it isn't written again. */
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

/** The people make most of an observation: of each patient they are stored once. */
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
