export interface DropdownItem<Value> {
  label: string;
  value: Value;
}

/** The list value of the row that stands for no choice. */
export const PLACEHOLDER_VALUE = 'PLACEHOLDER_VALUE';

type ListValue = string | number;

export interface DropdownRow<Value> {
  label: string;
  listValue: ListValue;
  /** None in the row without a choice. */
  item?: DropdownItem<Value>;
  isEnabled: boolean;
}

interface Options<Value> {
  items: readonly DropdownItem<Value>[];
  value?: Value;
  placeholder: string;
  /** Choosing no item is allowed. */
  showEmptyLabel?: boolean;
  /** What the list works with, for values that are neither text nor number. */
  transformValue?: (value: Value) => ListValue;
}

/** The rows of the native list, and the one that is chosen. */
export const getDropdownRows = <Value>({
  items,
  value,
  placeholder,
  showEmptyLabel = false,
  transformValue = item => item as ListValue,
}: Options<Value>) => {
  const itemRows: DropdownRow<Value>[] = items.map(item => ({
    label: item.label,
    listValue: transformValue(item.value),
    item,
    isEnabled: true,
  }));
  const hasValue = value !== undefined && value !== null;
  const chosen = hasValue ? itemRows.find(row => row.listValue === transformValue(value)) : undefined;
  const emptyRow: DropdownRow<Value> = { label: placeholder, listValue: PLACEHOLDER_VALUE, isEnabled: showEmptyLabel };
  // Without a choice the list would stand on its first item, and picking that one would change nothing.
  return { chosen, rows: showEmptyLabel || !chosen ? [emptyRow, ...itemRows] : itemRows };
};
