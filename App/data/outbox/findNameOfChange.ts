import type { Patient } from '#/foundation/records/Patient';
import { isObject } from '#/foundation/util/isObject';
import type { QueueObject } from './queueObject';

interface Person {
  firstName: string;
  lastName: string;
}
/** The fields of a record that identify the person it is about. */
type Named = Partial<Person> & { patient?: Person; patientResourceId?: string };

const formatName = ({ lastName, firstName }: Person) => `${lastName} ${firstName}`;

function findName(value: unknown, patients: readonly Patient[]): string | undefined {
  const isList = Array.isArray(value);
  if (typeof value === 'string' || (isList && typeof value[0] === 'string')) {
    return String(value);
  }
  const record = (isList ? value[0] : value) as Named | null | undefined;
  if (!isObject(record)) {
    return undefined;
  }
  const patient =
    (isList ? undefined : record.patient) ?? patients.find(({ resourceId }) => resourceId === record.patientResourceId);
  const isPerson = !isList && record.firstName !== undefined;
  const people = [patient, isPerson ? (record as Person) : undefined].filter(person => person !== undefined);
  return people.length > 0 ? people.map(formatName).join(', ') : undefined;
}

/** Returns the names of the patient and of the contact person whose record is changed, if this device knows them. */
export const findNameOfChange = (
  { originally, request }: QueueObject,
  patients: readonly Patient[],
): string | undefined => {
  // The notice that a file was opened names the patient only in its address.
  const opened = patients.find(({ resourceId }) => request.url.includes(resourceId));
  return findName(originally, patients) ?? findName(request.body, patients) ?? findName(opened, patients);
};
