import type { AccessRight } from './AccessRight';

/** Used instead of a list of rights where nothing is restricted. */
export const NO_RESTRICTION = 'NO_RESTRICTION';

/** Undefined until the rights are loaded: until then, everything that needs a right is refused. */
export type GrantedRights = readonly AccessRight[] | typeof NO_RESTRICTION | undefined;

type Operation = 'AND' | 'OR';

export interface RestrictedItem<Item> {
  item: Item;
  checkList: readonly AccessRight[];
  operation?: Operation;
}

function hasAccess(
  granted: GrantedRights,
  required: readonly AccessRight[] = [],
  operation: Operation = 'AND',
): boolean {
  if (required.length === 0 || granted === NO_RESTRICTION) {
    return true;
  }
  if (!granted) {
    return false;
  }
  const isGranted = (right: AccessRight) =>
    granted.some(({ model, operation: allowed }) => model === right.model && allowed === right.operation);
  return operation === 'OR' ? required.some(isGranted) : required.every(isGranted);
}

export const AccessRightUtil = {
  /** Parses rights such as "VISIT_CREATE". The part before the last underscore can contain underscores too. */
  transform: (rights: readonly string[] = []): AccessRight[] =>
    rights.map(right => {
      const end = right.lastIndexOf('_');
      return { model: right.slice(0, Math.max(end, 0)), operation: right.slice(end + 1) };
    }),

  hasAccess,

  /** Returns the items that the granted rights allow, in their order. */
  hasAccessList: <Item>(items: readonly RestrictedItem<Item>[], granted: GrantedRights): Item[] =>
    items.filter(({ checkList, operation }) => hasAccess(granted, checkList, operation)).map(({ item }) => item),
};
