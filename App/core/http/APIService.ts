import { isCancelled, isErrorResponse } from '#/foundation/records/ErrorResponse';
import type { PagedContent, SlicedContent } from '#/foundation/records/PagedContent';

/** What is left of a failure when a list could not be read to its end. */
export interface PagingError {
  uniqueId?: string;
  isCancelled: boolean;
}

interface Page<Item> {
  content?: Item[];
  hasMore?: boolean;
}

/** Reads a list to its end, one page after the other. When one fails, nothing is given. */
async function readPages<Item>(caller: string, findPage: (page: number) => Promise<Page<Item>>): Promise<Item[]> {
  const items: Item[] = [];
  for (let page = 1, hasMore = true; hasMore; page++) {
    try {
      const answer = await findPage(page);
      items.push(...(answer.content ?? []));
      hasMore = Boolean(answer.hasMore);
    } catch (error) {
      console.log(`[APIService] ${caller} failed for page ${page}`, error);
      const failure: PagingError = {
        uniqueId: isErrorResponse(error) ? error.uniqueId : undefined,
        isCancelled: isCancelled(error),
      };
      throw failure;
    }
  }
  return items;
}

export const doPagedCall = <Item>(
  findPage: (page: number) => Promise<Pick<PagedContent<Item>, 'page'>>,
): Promise<Item[]> => readPages('doPagedCall', async page => (await findPage(page)).page);

export const doSlicedCall = <Item>(
  findSlice: (page: number) => Promise<Pick<SlicedContent<Item>, 'slice'>>,
): Promise<Item[]> => readPages('doSlicedCall', async page => (await findSlice(page)).slice);
