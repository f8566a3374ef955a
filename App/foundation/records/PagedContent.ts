/**
 * Wraps lists that arrive in parts, with the position and size of the part beside the items. One
 * form knows the total count, the other only whether more follows.
 */
interface Pageable {
  /** Starts at 1 in requests. */
  page: number;
  size: number;
}

export interface PagedContent<Item> {
  pageable: Pageable;
  page: { content: Item[]; hasMore: boolean; totalCount: number };
}

/**
 * Converts the list as a whole, so `convert` may drop or combine items. `totalCount` and `hasMore`
 * still describe the original items.
 */
export const mapPage = <Item, Converted>(
  answer: PagedContent<Item>,
  convert: (items: Item[]) => Converted[],
): PagedContent<Converted> => ({ ...answer, page: { ...answer.page, content: convert(answer.page.content) } });

/** A page without the total number of items. */
export interface SlicedContent<Item> {
  pageable: Pageable;
  slice: { content: Item[]; hasMore: boolean };
}

export const defaultPagedContent = <Item>(): PagedContent<Item> => ({
  pageable: { page: 0, size: 0 },
  page: { content: [], hasMore: false, totalCount: 0 },
});

export const defaultSlicedContent = <Item>(): SlicedContent<Item> => ({
  pageable: { page: 0, size: 0 },
  slice: { content: [], hasMore: false },
});
