import type { RequestDescriptor } from '#/core/http/doRequest';
import { getApi } from '#/core/http/clients';
import { containsAll } from './containsAll';

/** For `writeOnline`: returns the stored record if it already has exactly the values that an update has sent. */
export async function findUpdated<Item>({ url, body }: RequestDescriptor): Promise<Item | undefined> {
  const { data } = await getApi().get<Item>(url);
  return containsAll(data, body, data) ? data : undefined;
}
