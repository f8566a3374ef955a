import { useNavigation } from '@react-navigation/native';
import { Keyboard, StyleSheet, Text } from 'react-native';

import { Screens } from '#/core/navigation/Screens';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { Pressable } from '#/ui/components/Pressable';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { FieldFrame } from './FieldFrame';
import { InputWithLabel } from './InputWithLabel';
import { useFormField } from './useFormField';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  name: string;
  label?: string;
  required?: boolean;
  /** No day before today. */
  restrictPastDates?: boolean;
  testID?: string;
}

/** A day of the form around it, "yyyy-MM-dd", chosen on the calendar. */
export const DateFormField = ({ name, label, required, restrictPastDates, testID = '' }: Props) => {
  const { inputField } = useStyles();
  const navigation = useNavigation();
  const { value, setValue, error } = useFormField<string>(name);
  const text = value ? DateFormatter.formatToStandardDate(value) : '';
  const open = () => {
    Keyboard.dismiss();
    navigation.navigate(Screens.CALENDAR, {
      selectedDate: DateUtil.newDate(value),
      onDateSelected: date => setValue(DateFormatter.formatToInternationalDate(date)),
      restrictPastDates,
    });
  };

  const field = (
    <FieldFrame testID={`${testID}_wrapper`} errorTestID={`${testID}${TestIds.inputField.ERROR}`} error={error}>
      <Pressable role="button" aria-label={label && `${label} ${text}`.trim()} onPress={open} style={styles.field}>
        <Text testID={testID} style={[inputField.text, styles.text]}>
          {text}
        </Text>
        {mapToIcon(IconType.CALENDAR, ICON_SIZE.XS)}
      </Pressable>
    </FieldFrame>
  );
  return label ? (
    <InputWithLabel label={label} required={required} testID={`${testID}_label`}>
      {field}
    </InputWithLabel>
  ) : (
    field
  );
};

const styles = StyleSheet.create({
  field: { flex: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center', paddingHorizontal: SPACING.S },
  text: { flex: 1 },
});
