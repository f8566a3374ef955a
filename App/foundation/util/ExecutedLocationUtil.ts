import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import type { Address } from '#/foundation/records/Address';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import type { Patient } from '#/foundation/records/Patient';
import { i18n } from '#/localisation/i18n';
import { PatientUtil } from './PatientUtil';
import { isBlank, isNotBlank } from './TextUtil';

/** Leaves out what only the patient's own list has: the server's copy of the visit doesn't contain it. */
function getHomeAddress(patient: Pick<Patient, 'addressList'>): Address | undefined {
  const { description: _name, startDate: _start, endDate: _end, ...address } = PatientUtil.getDomicile(patient) ?? {};
  return Object.keys(address).length > 0 ? address : undefined;
}

export const ExecutedLocationUtil = {
  getDomicile: (patient: Pick<Patient, 'resourceId' | 'addressList'>): ExecutedLocation => ({
    type: ExecutedLocationType.DOMICILE,
    address: getHomeAddress(patient),
    description: i18n.t('patientDetailScreen.domicile'),
    automaticLocation: false,
    resourceId: patient.resourceId,
  }),

  /** A patient without an address still has a domicile record, but nobody can navigate there. */
  hasAddress: ({ address }: ExecutedLocation): boolean => isNotBlank(address?.street) || isNotBlank(address?.city),

  /** Finds a visit's location among those of its patient. A patient has only one domicile, whatever its id. */
  getLocationWithId: (
    locations: ExecutedLocation[],
    type?: ExecutedLocationType,
    resourceId?: string,
  ): ExecutedLocation | undefined => {
    if (type === ExecutedLocationType.DOMICILE) {
      return locations.find(location => location.type === ExecutedLocationType.DOMICILE);
    }
    return isBlank(resourceId) ? undefined : locations.find(location => location.resourceId === resourceId);
  },
};
