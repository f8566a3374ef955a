import type { Patient } from '#/foundation/records/Patient';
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
  if (typeof record !== 'object' || record === null) {
    return undefined;
  }
  if (!isList && record.firstName !== undefined) {
    return formatName(record as Person);
  }
  const patient = isList ? undefined : record.patient;
  const person = patient ?? patients.find(({ resourceId }) => resourceId === record.patientResourceId);
  return person && formatName(person);
}

/** Returns the name of the person whose record is changed, if this device knows her. */
export const findNameOfChange = (
  { originally, request }: QueueObject,
  patients: readonly Patient[],
): string | undefined => findName(originally, patients) ?? findName(request.body, patients);
