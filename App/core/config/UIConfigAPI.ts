import { getApi } from '#/core/http/clients';

export interface HelpConfig {
  manualUrlNl: string;
  manualUrlFr: string;
  helpdeskUrlNl: string;
  helpdeskUrlFr: string;
}

export const UIConfigAPI = {
  findUIConfig: async (): Promise<{ helpConfig?: HelpConfig }> =>
    (await getApi().get<{ helpConfig?: HelpConfig }>('/ui/config')).data,
};
