import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import type { Patient } from '#/foundation/records/Patient';
import { i18n } from '#/localisation/i18n';
import { PatientUtil } from './PatientUtil';
import { isBlank, isNotBlank } from './TextUtil';

export const ExecutedLocationUtil = {
  getDomicile: (patient: Pick<Patient, 'resourceId' | 'addressList'>): ExecutedLocation => ({
    type: ExecutedLocationType.DOMICILE,
    address: PatientUtil.getDomicile(patient),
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
