import type { PagedContent, SlicedContent } from '#/foundation/records/PagedContent';

/**
 * Adds the list that a page lacks, in either of its forms, since some servers leave out what is empty. Only pages come
 * with `pageable`: any other answer without its list doesn't mean that there is nothing.
 */
export function addEmptyList(answer: unknown): void {
  if (typeof answer === 'object' && answer !== null && 'pageable' in answer) {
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
  } else if (typeof answer === 'object' && answer !== null) {
    const fields = answer as Record<string, unknown>;
    for (const name of Object.keys(fields)) {
      if (fields[name] === null) {
        delete fields[name];
      } else {
        removeNulls(fields[name]);
      }
    }
  }
}
