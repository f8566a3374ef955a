/*
 * Edits a single date string of the form through three inputs: day, month and year. The parts have
 * a state of their own, because the string can't hold everything that is entered, such as a day
 * without a month or half a year. Each entry is composed into a date by `DateParser`, and `enter`
 * then stores the parts and the date together. The last date written here is remembered, so that a
 * different value in the form is recognised as a change from outside and split into parts again.
 */
import { format } from 'date-fns/format';
import { useState } from 'react';
import { useFormContext } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { getDateLocale } from '#/localisation/i18n';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useAfterRender } from '#/ui/components/useAfterRender';
import { Dropdown } from '#/ui/forms/Dropdown';
import { FieldError } from '#/ui/forms/FieldError';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { TextInputField } from '#/ui/forms/TextInputField';
import { useFormField } from '#/ui/forms/useFormField';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { DateParser, type DateParts } from './DateParser';

const { DAY_INPUT, ERROR_MESSAGE, INPUT_LABEL, MONTH_INPUT, YEAR_INPUT } = TestIds.birthDateInputField;

interface Props {
  name: string;
  required?: boolean;
  /** Whether to highlight the field, because the date differs from the stored one. */
  adaptedBorder?: boolean;
  onSubmitEditing?: () => void;
}

const YEAR_LENGTH = 4;

/**
 * The same 31 days for each month, so April 31 can be chosen and ends up in the date.
 */
const days = Array.from({ length: 31 }, (_, index) => String(index + 1)).map(day => ({ label: day, value: day }));

/**
 * A function rather than a constant, so that the names follow the current language. The values
 * count from 0, as in `DateParts`: March is `2`.
 */
const listMonths = () =>
  Array.from({ length: 12 }, (_, month) => ({
    label: format(new Date(2000, month), 'LLLL', { locale: getDateLocale() }),
    value: String(month),
  }));

/** A birth date of which the day, or also the month, may be unknown. */
export const BirthDateFormField = ({ name, required, adaptedBorder = false, onSubmitEditing }: Props) => {
  const { t } = useTranslation();
  const { inputField } = useStyles();
  const { value = '', setValue, ref, error } = useFormField<string>(name);
  const { getValues } = useFormContext();
  const [parts, setParts] = useState(() => DateParser.split(value));
  const [ownValue, setOwnValue] = useState(value);

  // The date was changed from outside: by the national number or a reloaded patient.
  if (value !== ownValue) {
    // Both states are set during the render, after which React renders again with `ownValue` equal
    // to `value`, so this runs once per change. While a year is incomplete, both are empty and the
    // typed parts stay.
    setOwnValue(value);
    setParts(DateParser.split(value));
  }

  // The parts and the date must be set together. If `ownValue` lagged behind, the next render
  // would take the date for a change from outside and drop what it doesn't contain.
  const enter = (entered: DateParts, date: string) => {
    setParts(entered);
    setOwnValue(date);
    // On a busy phone, she may have typed since the last render.
    if (date !== (getValues(name) ?? '')) {
      // Skipped when the form already has this date, so merely leaving the year field doesn't
      // write to the form. A missing value counts as empty.
      setValue(date);
    }
  };
  // Turns the parts, with the changed ones on top, into a date. Year `85`, month `0` and day `7`
  // make `1985-01-07`, and the year field then shows `1985`. Without a month, `85` makes `0085`,
  // which is shown as `85` again, so the century is added once a month is chosen.
  const compose = (changed: Partial<DateParts> = {}) => {
    const chosen = { ...parts, ...changed };
    const date = DateParser.parseToInternationalFormat(chosen.year, chosen.month, chosen.day) ?? '';
    // The day and month stay as chosen, because the date leaves out a day without a month. The
    // year is read back from the date, which also clears a year of `0`.
    enter({ ...chosen, year: DateParser.split(date).year }, date);
  };
  // Completes a short year on leaving the field: `85` with month `0` gave an empty date while
  // typing, and becomes `1985-01` now.
  const leaveYear = useAfterRender(compose, false);
  /** Updates the date while typing, as pressing Save doesn't blur the field. An incomplete year clears the date. */
  const typeYear = (year = '') => (year.length === YEAR_LENGTH ? compose({ year }) : enter({ ...parts, year }, ''));

  // The error style comes last, so it wins where both set the same property.
  const border = [adaptedBorder && inputField.adaptedBorder, Boolean(error) && inputField.error];
  return (
    <InputWithLabel label={t('patientDetailScreen.dateOfBirth')} required={required} testID={INPUT_LABEL}>
      <View style={styles.line}>
        <Dropdown
          testID={DAY_INPUT}
          accessibilityLabel={t('birthDate.day')}
          items={days}
          value={parts.day || undefined}
          showEmptyLabel
          placeholder="birthDate.day"
          onPress={(day = '') => compose({ day })}
          containerStyle={[styles.part, styles.day]}
          dropdownContainerStyle={border}
        />
        <Dropdown
          testID={MONTH_INPUT}
          accessibilityLabel={t('birthDate.month')}
          items={listMonths()}
          value={parts.month || undefined}
          showEmptyLabel
          placeholder="birthDate.month"
          onPress={(month = '') => compose({ month })}
          containerStyle={[styles.part, styles.month]}
          dropdownContainerStyle={border}
        />
        <View style={styles.year}>
          <TextInputField
            ref={ref}
            testID={YEAR_INPUT}
            aria-label={t('birthDate.year')}
            aria-invalid={Boolean(error)}
            placeholder={t('birthDate.year')}
            keyboardType="number-pad"
            value={parts.year}
            // Not `maxLength`: Android would also refuse what she types early for the next field.
            onChangeText={year => year.length <= YEAR_LENGTH && typeYear(year)}
            onBlur={leaveYear}
            onSubmitEditing={() => {
              onSubmitEditing?.();
              // Composes here too, so that a short year is completed on submitting as well as on
              // blur.
              compose();
            }}
            style={border}
          />
        </View>
      </View>
      <FieldError error={error} testID={ERROR_MESSAGE} />
    </InputWithLabel>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: LayoutConstants.SPACING.S },
  part: { marginVertical: 0 },
  day: { flex: 3 },
  month: { flex: 5 },
  year: { flex: 3 },
});
