import { hasExactly } from '#/foundation/util/containsAll';
import { getApi } from './clients';
import type { RequestDescriptor } from './doRequest';

/** For `writeOnline`: returns the stored record if it already has exactly the values that an update has sent. */
export async function findUpdated<Item>({ url, body }: RequestDescriptor): Promise<Item | undefined> {
  const { data } = await getApi().get<Item>(url);
  return hasExactly(data, body) ? data : undefined;
}
