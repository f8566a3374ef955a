/*
 * Provides the two kinds of row in the menu: one that performs an action and one that offers a
 * choice. The first passes its props on to the shared list item. The second wraps a dropdown and
 * opens it through a ref, so the whole row acts as its touch target while the dropdown shows the
 * present value.
 */
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { IconTile } from '#/ui/components/IconTile';
import { NavigationListItem } from '#/ui/components/NavigationListItem';
import { Pressable } from '#/ui/components/Pressable';
import { Dropdown } from '#/ui/forms/Dropdown';
import type { DropdownPickerHandle } from '#/ui/forms/DropdownPicker';
import type { DropdownItem } from '#/ui/forms/dropdownRows';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface ActionRow {
  title: string;
  icon?: IconType;
  testID?: string;
  loading?: boolean;
  onPress: () => void;
}

interface ChoiceRow<Value> {
  title: string;
  icon: IconType;
  /**
   * Required, since the dropdown inside the row derives its own id from it by adding ".dropdown".
   */
  testID: string;
  options: readonly DropdownItem<Value>[];
  value: Value;
  onChoose: (value: Value) => void;
}

export const MenuItem = (row: ActionRow) => <NavigationListItem {...row} />;

/** A setting with its present value; a press anywhere on the row opens the choice. */
export const MenuChoice = <Value,>({ title, icon, testID, options, value, onChoose }: ChoiceRow<Value>) => {
  const { item } = useStyles();
  // Lets a press on the row open the picker that the dropdown owns; until the dropdown is mounted,
  // such a press does nothing.
  const dropdown = useRef<DropdownPickerHandle>(null);
  // The dropdown may report undefined, which is dropped here. The check is for undefined and not
  // for falsy values, so a choice of 0 or an empty string would still reach `onChoose`.
  return (
    <Pressable
      testID={testID}
      // Screen readers use the dropdown inside the row instead.
      accessible={false}
      tabIndex={-1}
      onPress={() => dropdown.current?.openPicker()}
      style={[item.item, styles.row]}
    >
      <View style={item.icon}>
        <IconTile icon={icon} />
      </View>
      <View style={item.text}>
        <Text style={[item.mainText, styles.title]}>{title}</Text>
        <Dropdown
          ref={dropdown}
          inline
          testID={`${testID}.dropdown`}
          accessibilityLabel={title}
          items={options}
          value={value}
          onPress={chosen => chosen !== undefined && onChoose(chosen)}
          dropdownContainerStyle={styles.value}
        />
      </View>
      {mapToIcon(IconType.CHEVRON_RIGHT, ICON_SIZE.SMALL)}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  row: { minHeight: 60, paddingVertical: SPACING.S, paddingHorizontal: SPACING.M },
  title: { fontWeight: '600' },
  value: { minHeight: 24 },
});
