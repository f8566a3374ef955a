export interface DropdownItem<Value> {
  label: string;
  value: Value;
}

/** The list value of the empty row. */
export const PLACEHOLDER_VALUE = 'PLACEHOLDER_VALUE';

type ListValue = string | number;

export interface DropdownRow<Value> {
  label: string;
  listValue: ListValue;
  /** Undefined for the empty row. */
  item?: DropdownItem<Value>;
  isEnabled: boolean;
}

interface Options<Value> {
  items: readonly DropdownItem<Value>[];
  value?: Value;
  placeholder: string;
  /** Whether the empty row can be chosen. */
  showEmptyLabel?: boolean;
  /** Returns a unique key for a value that is neither a string nor a number. */
  transformValue?: (value: Value) => ListValue;
}

/** Returns the rows of the native list, and the chosen one. */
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
  // Without the empty row, the list would start on the first item, and choosing that item would not count as a change.
  return { chosen, rows: showEmptyLabel || !chosen ? [emptyRow, ...itemRows] : itemRows };
};
