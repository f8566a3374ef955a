import { BELGIUM } from '#/foundation/records/Address';
import type { EidData } from '#/foundation/records/EidData';
import type { Patient, PatientCreateRequest } from '#/foundation/records/Patient';
import type { ZipCity } from '#/foundation/records/ZipCity';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { Transformer } from '#/foundation/util/Transformer';

/** Fills in a patient, or a new one, from her card. The card has only her domicile, so her other addresses stay. */
export function fillFromCard(
  eidData: EidData,
  zipCities: readonly ZipCity[],
  patient?: Patient,
): Patient | PatientCreateRequest {
  const domicile = Transformer.transformDomicile(eidData, patient, zipCities, BELGIUM);
  const filled = patient ? Transformer.transformPatient(eidData, patient) : Transformer.transformPatient(eidData);
  return {
    ...filled,
    addressList: [domicile ?? PatientUtil.getDomicileOrDefault(patient), ...filled.addressList.slice(1)],
  };
}
