import { isCancelled } from '#/foundation/records/ErrorResponse';
import type { PagedContent, SlicedContent } from '#/foundation/records/PagedContent';
import { describeFailure, toTransportError, type TransportError } from './transportErrors';

/** Thrown when a list could not be read to its end. */
interface PagingError extends Pick<TransportError, 'uniqueId' | 'status' | 'reason'> {
  isCancelled: boolean;
}

interface Page<Item> {
  content?: Item[];
  hasMore?: boolean;
  /** The number of pages, where the answer tells. */
  pageCount?: number;
}

/** A later page may contain items after an empty one, but a list has to end. */
const MAX_EMPTY_PAGES = 20;
const MAX_PAGES_AT_ONCE = 10;

/** Reads all pages of a list, in parallel when their number is known. Fails when any page does. */
async function readPages<Item>(caller: string, findPage: (page: number) => Promise<Page<Item>>): Promise<Item[]> {
  const items: Item[] = [];
  let emptyPages = 0;
  try {
    for (let page = 1, pagesAtOnce = 1; pagesAtOnce > 0;) {
      const numbers = Array.from({ length: pagesAtOnce }, (_, index) => page + index);
      const answers = await Promise.all(numbers.map(findPage));
      for (const { content = [] } of answers) {
        items.push(...content);
        emptyPages = content.length > 0 ? 0 : emptyPages + 1;
      }
      if (emptyPages >= MAX_EMPTY_PAGES) {
        throw new Error('The list has no end');
      }
      page += pagesAtOnce;
      const { hasMore, pageCount = 0 } = answers.at(-1) ?? {};
      pagesAtOnce = hasMore ? Math.min(Math.max(pageCount - page + 1, 1), MAX_PAGES_AT_ONCE) : 0;
    }
  } catch (error) {
    console.log(`[APIService] ${caller} failed`, describeFailure(error));
    const { uniqueId, status, reason } = toTransportError(error);
    const failure: PagingError = { uniqueId, status, reason, isCancelled: isCancelled(error) };
    throw failure;
  }
  return items;
}

type PagedAnswer<Item> = Pick<PagedContent<Item>, 'page'> & Partial<Pick<PagedContent<Item>, 'pageable'>>;

export const doPagedCall = <Item>(findPage: (page: number) => Promise<PagedAnswer<Item>>): Promise<Item[]> =>
  readPages('doPagedCall', async number => {
    const { page, pageable } = await findPage(number);
    return { ...page, pageCount: pageable?.size ? Math.ceil((page.totalCount ?? 0) / pageable.size) : undefined };
  });

export const doSlicedCall = <Item>(
  findSlice: (page: number) => Promise<Pick<SlicedContent<Item>, 'slice'>>,
): Promise<Item[]> => readPages('doSlicedCall', async page => (await findSlice(page)).slice);
