/*
 * Shows a row of equally wide segments, of which one at most is chosen, as a radio group bound to
 * a form value. The form is the only store of the choice: a press writes the item with `setValue`,
 * and the segment that equals the value read back is highlighted.
 */
import { StyleSheet, Text, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from '#/ui/components/Pressable';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ErrorMessageWrapper } from './ErrorMessageWrapper';
import { LabelledField } from './LabelledField';
import { useFormField } from './useFormField';

interface Props {
  /**
   * The key of the value in the form. The error message is looked up under the same name.
   */
  name: string;
  /** The chosen item is stored in the form. */
  items: readonly string[];
  /** Returns the text to show, if the items are codes. */
  getLabel?: (item: string) => string;
  label?: string;
  required?: boolean;
  /**
   * Only used as the start of the error message's test id. The segments get none.
   */
  testID?: string;
}

export const SegmentedControlFormField = ({
  name,
  items,
  getLabel = item => item,
  label,
  required,
  testID = '',
}: Props) => {
  const colors = useColors();
  const { text } = useStyles();
  // Without a stored value, or with one that isn't in `items`, no segment is highlighted. Pressing
  // the chosen segment stores the same item again, so a choice can be changed here but not
  // cleared.
  const { value, setValue } = useFormField<string>(name);

  return (
    <LabelledField label={label} required={required}>
      <ErrorMessageWrapper name={name} errorTestID={`${testID}${TestIds.inputField.ERROR}`} style={styles.frame}>
        <View role="radiogroup" aria-label={label} style={styles.control}>
          {items.map(item => {
            // Compares the item itself, not its label, so two codes may share a label. The items
            // must differ, because each one is also the React key.
            const isChosen = item === value;
            return (
              <Pressable
                key={item}
                role="radio"
                aria-checked={isChosen}
                onPress={() => setValue(item)}
                style={[styles.segment, { backgroundColor: isChosen ? colors.primary : colors.secondaryBackground }]}
              >
                <Text style={[text.value, styles.text, isChosen && { color: colors.primaryButtonText }]}>
                  {getLabel(item)}
                </Text>
              </Pressable>
            );
          })}
        </View>
      </ErrorMessageWrapper>
    </LabelledField>
  );
};

const styles = StyleSheet.create({
  frame: { minHeight: 50 },
  control: { flex: 1, alignSelf: 'stretch', flexDirection: 'row', gap: 2, padding: 2 },
  segment: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    paddingHorizontal: LayoutConstants.SPACING.XS,
  },
  text: { textAlign: 'center', fontWeight: 'bold' },
});
