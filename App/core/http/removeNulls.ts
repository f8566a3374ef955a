import type { PagedContent, SlicedContent } from '#/foundation/records/PagedContent';
import { isObject } from '#/foundation/util/isObject';

/**
 * Adds the list that a page lacks, in either of its forms, since some servers leave out what is empty. Only pages come
 * with `pageable`: any other answer without its list doesn't mean that there is nothing.
 */
export function addEmptyList(answer: unknown): void {
  if (isObject(answer) && 'pageable' in answer) {
    const { page, slice } = answer as Partial<PagedContent<unknown> & SlicedContent<unknown>>;
    Object.assign(answer, { page: { content: [], ...page }, slice: { content: [], ...slice } });
  }
}

/**
 * Removes null values from an answer, in place: records and their defaults expect such fields to be absent, and a null
 * in place of a list would crash a screen.
 */
export function removeNulls(answer: unknown): void {
  if (Array.isArray(answer)) {
    for (let index = answer.indexOf(null); index >= 0; index = answer.indexOf(null)) {
      answer.splice(index, 1);
    }
    answer.forEach(removeNulls);
  } else if (isObject(answer)) {
    for (const name of Object.keys(answer)) {
      if (answer[name] === null) {
        delete answer[name];
      } else {
        removeNulls(answer[name]);
      }
    }
  }
}
