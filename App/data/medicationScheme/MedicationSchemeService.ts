import { MedicationSchemeType } from '#/foundation/codes/MedicationSchemeType';
import { i18n } from '#/localisation/i18n';
import { MedicationSchemeAPI } from './MedicationSchemeAPI';

export const MedicationSchemeService = {
  /** Returns the URL of the scheme, if any. Rejects with a message for the nurse when the vault has none. */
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
