import type { RequestDescriptor } from '#/core/http/doRequest';
import { getApi } from '#/core/http/clients';
import { holdsAll } from './holdsAll';

/**
 * For `writeOnline`: the record as it is stored, when it holds what an update has sent and nothing else. What it was
 * before isn't known here, so a field that the nurse has emptied must be gone.
 */
export async function findUpdated<Item>({ url, body }: RequestDescriptor): Promise<Item | undefined> {
  const { data } = await getApi().get<Item>(url);
  return holdsAll(data, body, data) ? data : undefined;
}
