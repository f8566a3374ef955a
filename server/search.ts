/*
 * Compiles a search expression into one predicate that can run on many records. The parser builds
 * a tree, compile turns each comparison into a closure and joins them by its logic, and matcher
 * handles the wildcards of an argument. Arguments and values both go through fold before they are
 * compared. Syntax errors, unknown names and unsupported operators throw before a record is
 * tested.
 */
import { parse } from '@rsql/parser';

import { Refusal } from './Refusal.ts';
import { fold } from './Texts.ts';

type Value = string | number | boolean | undefined;

/** Returns the value of each name in a search expression. A list matches when one of its values does. */
export type SearchFields<T> = Record<string, (record: T) => Value | readonly Value[]>;

function matcher(argument: string): (value: string) => boolean {
  // A lone * counts as an open start only, which leaves no text, and endsWith then accepts any
  // value.
  const open = { start: argument.startsWith('*'), end: argument.length > 1 && argument.endsWith('*') };
  const text = fold(argument.slice(open.start ? 1 : 0, open.end ? -1 : undefined));
  if (open.start && open.end) {
    return value => value.includes(text);
  }
  if (open.start) {
    return value => value.endsWith(text);
  }
  return open.end ? value => value.startsWith(text) : value => value === text;
}

/** Turns an RSQL expression into a test for records. An unknown name or operator is refused, never ignored. */
export function searchTest<T>(expression: string, fields: SearchFields<T>): (record: T) => boolean {
  const compile = (node: ReturnType<typeof parse>): ((record: T) => boolean) => {
    if (node.type === 'LOGIC') {
      const [left, right] = [compile(node.left), compile(node.right)];
      return node.operator === 'and' || node.operator === ';'
        ? record => left(record) && right(record)
        : record => left(record) || right(record);
    }
    const { selector } = node.left;
    // Without hasOwn, an inherited name such as constructor would pass for a field.
    const read = Object.hasOwn(fields, selector) ? fields[selector] : undefined;
    if (!read || !['==', '=in=', '=out='].includes(node.operator)) {
      throw new Refusal('INVALID', `Nothing can be searched by "${selector}${node.operator}".`);
    }
    const matchers = [node.right.value].flat().map(matcher);
    const isWanted = node.operator !== '=out=';
    return record => {
      const values = [read(record)]
        .flat()
        .filter(value => value !== undefined)
        .map(value => fold(String(value)));
      // For =out= the result is turned round: one listed code is enough to reject a record, and a
      // record without values passes.
      return values.some(value => matchers.some(matches => matches(value))) === isWanted;
    };
  };

  let tree;
  try {
    tree = parse(expression);
  } catch (error) {
    throw new Refusal('INVALID', error instanceof Error ? error.message : String(error));
  }
  return compile(tree);
}
