import { MedicationSchemeType } from '#/foundation/codes/MedicationSchemeType';
import { i18n } from '#/localisation/i18n';
import { MedicationSchemeAPI } from './MedicationSchemeAPI';

export const MedicationSchemeService = {
  /** The address of the scheme, or nothing. Where the vault gives none, fails with a text for the nurse. */
  async findDocumentUrl(patientResourceId: string, type: MedicationSchemeType): Promise<string | undefined> {
    if (type === MedicationSchemeType.LOCAL) {
      return (await MedicationSchemeAPI.findLocal(patientResourceId)).url;
    }
    const { successful, url, validationMessage } = await MedicationSchemeAPI.findVault(patientResourceId);
    return successful
      ? url
      : Promise.reject(validationMessage ?? i18n.t('patientFile.careFile.medicationScheme.emptyScheme'));
  },
};
