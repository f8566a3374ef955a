import { isCancelled } from '#/foundation/records/ErrorResponse';
import type { PagedContent, SlicedContent } from '#/foundation/records/PagedContent';
import { requireList } from './foreignAnswers';
import { describeFailure, toTransportError, type TransportError } from './transportErrors';

/** Thrown when a list could not be read to its end. */
interface PagingError extends Pick<TransportError, 'uniqueId' | 'status' | 'reason'> {
  isCancelled: boolean;
}

type Page<Item> = SlicedContent<Item>['slice'];

/** A later page may contain items after an empty one, but a list has to end. */
const MAX_EMPTY_PAGES = 20;

/** Reads the pages of a list one after another. Fails when any page does. */
async function readPages<Item>(
  caller: string,
  findPage: (page: number) => Promise<Page<Item> | undefined>,
): Promise<Item[]> {
  const items: Item[] = [];
  let page = 1;
  try {
    for (let hasMore = true, emptyPages = 0; hasMore; page++) {
      const answer = await findPage(page);
      const content = requireList(answer?.content);
      items.push(...content);
      emptyPages = content.length > 0 ? 0 : emptyPages + 1;
      if (emptyPages >= MAX_EMPTY_PAGES) {
        throw new Error('The list has no end');
      }
      hasMore = Boolean(answer?.hasMore);
    }
  } catch (error) {
    console.log(`[APIService] ${caller} failed for page ${page}`, describeFailure(error));
    const { uniqueId, status, reason } = toTransportError(error);
    const failure: PagingError = { uniqueId, status, reason, isCancelled: isCancelled(error) };
    throw failure;
  }
  return items;
}

export const doPagedCall = <Item>(
  findPage: (page: number) => Promise<Pick<PagedContent<Item>, 'page'>>,
): Promise<Item[]> => readPages('doPagedCall', async page => (await findPage(page)).page);

export const doSlicedCall = <Item>(
  findSlice: (page: number) => Promise<Pick<SlicedContent<Item>, 'slice'>>,
): Promise<Item[]> => readPages('doSliced', async page => (await findSlice(page)).slice);
