/*
 * Asks the server for the URL of a patient's medication scheme, from the vault or from the local
 * source, where a search limits it to ACTIVE items.
 */
import { getApi } from '#/core/http/clients';

/**
 * The vault can refuse within a normal answer, so callers must check `successful` before they use
 * `url`.
 */
interface VaultAnswer {
  successful: boolean;
  url?: string;
  /** Tells the nurse why there is no `url`. */
  validationMessage?: string;
}

const pathOf = (patientResourceId: string) => `/patient/${encodeURIComponent(patientResourceId)}/medicationScheme`;

export const MedicationSchemeAPI = {
  async findVault(patientResourceId: string): Promise<VaultAnswer> {
    return (await getApi().get<VaultAnswer>(`${pathOf(patientResourceId)}/vault`)).data;
  },

  async findLocal(patientResourceId: string): Promise<{ url?: string }> {
    const params = { search: 'status==ACTIVE' };
    return (await getApi().get<{ url?: string }>(`${pathOf(patientResourceId)}/local`, { params })).data;
  },
};
