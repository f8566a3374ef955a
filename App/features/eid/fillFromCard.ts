import { BELGIUM } from '#/foundation/records/Address';
import type { EidData } from '#/foundation/records/EidData';
import type { Patient, PatientCreateRequest } from '#/foundation/records/Patient';
import type { ZipCity } from '#/foundation/records/ZipCity';
import { PatientUtil } from '#/foundation/util/PatientUtil';
import { Transformer } from '#/foundation/util/Transformer';

/** The patient as her card describes her, or a new one. The card knows her domicile only; her other addresses stay. */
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
