import type { AccessRight } from './AccessRight';

/** Stands for all rights, where nothing is restricted. */
export const NO_RESTRICTION = 'NO_RESTRICTION';

/** Absent while the rights aren't loaded: then nothing is allowed that needs one. */
export type HeldRights = readonly AccessRight[] | typeof NO_RESTRICTION | undefined;

type Operation = 'AND' | 'OR';

export interface RestrictedItem<Item> {
  item: Item;
  checkList: readonly AccessRight[];
  operation?: Operation;
}

function hasAccess(held: HeldRights, required: readonly AccessRight[] = [], operation: Operation = 'AND'): boolean {
  if (required.length === 0 || held === NO_RESTRICTION) {
    return true;
  }
  if (!held) {
    return false;
  }
  const isHeld = (right: AccessRight) =>
    held.some(({ model, operation: allowed }) => model === right.model && allowed === right.operation);
  return operation === 'OR' ? required.some(isHeld) : required.every(isHeld);
}

export const AccessRightUtil = {
  /** Reads rights as the server writes them; a model may itself hold underscores. */
  transform: (rights: readonly string[] = []): AccessRight[] =>
    rights.map(right => {
      const end = right.lastIndexOf('_');
      return { model: right.slice(0, Math.max(end, 0)), operation: right.slice(end + 1) };
    }),

  hasAccess,

  /** The items that the held rights allow, in their order. */
  hasAccessList: <Item>(items: readonly RestrictedItem<Item>[], held: HeldRights): Item[] =>
    items.filter(({ checkList, operation }) => hasAccess(held, checkList, operation)).map(({ item }) => item),
};
