/*
 * Shows two form values, postal code and city, as a single select over the municipalities from the
 * store. The current pair is looked up in that list to find the selected option, and confirming an
 * option writes both values back. Typing in the select narrows the options without touching the
 * form. The errors of both fields are shown together under the one input.
 */
import { useMemo, useState } from 'react';
import { useFormContext, useFormState } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { selectZipCities } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import type { ZipCity } from '#/foundation/records/ZipCity';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { AddressUtil } from '#/foundation/util/AddressUtil';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { matches } from '#/foundation/util/TextUtil';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { FieldError } from '#/ui/forms/FieldError';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { SelectInputField } from '#/ui/forms/SelectInputField';
import { useFormField } from '#/ui/forms/useFormField';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  /** The path of the address in the form, such as "addressList.0". */
  namePrefix?: string;
  label?: string;
  required?: boolean;
  /**
   * When false, the select is disabled and the hint about rural zones is hidden as well.
   */
  editable?: boolean;
  /** From an identity card. The list opens with a search for it. */
  eidPostalCode?: string;
  /**
   * Applied before the error style, which therefore wins where both set the same property.
   */
  containerStyle?: StyleProp<ViewStyle>;
}

/** The postal code and the municipality of a Belgian address, which are chosen together. */
export const ZipCityFormField = ({
  namePrefix,
  label,
  required,
  editable = true,
  eidPostalCode,
  containerStyle,
}: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { inputField, text } = useStyles();
  const { setValue } = useFormContext();
  // Turns true at the first attempt to submit; from then on the rural zone hint makes way.
  const { isSubmitted } = useFormState();
  // With the prefix "addressList.0", city becomes "addressList.0.city"; without a prefix it stays
  // "city".
  const getName = (field: string) => (namePrefix ? `${namePrefix}.${field}` : field);
  const postalCode = useFormField<string>(getName('postalCode'));
  const city = useFormField<string>(getName('city'));
  const zipCities = useAppSelector(selectZipCities);
  const [searchText, setSearchText] = useState<string>();

  // Kept apart from the filter below, so that typing a search doesn't sort the whole list again.
  const sorted = useMemo(() => ArrayUtil.sortByNestedProperties(zipCities ?? [], ['zip', 'description']), [zipCities]);
  // Compares the search with the same text that the options display, so both the postal code and
  // the name can be searched.
  const shown = useMemo(
    () => sorted.filter(zipCity => matches(AddressUtil.getDisplayZipCity(zipCity), searchText)),
    [sorted, searchText],
  );
  // Looks in the full list, not in the filtered one; otherwise a search that hides the current
  // municipality would also drop the selection. Both values have to match, because several
  // municipalities can share a postal code.
  const chosen = sorted.find(({ zip, description }) => zip === postalCode.value && description === city.value);
  // The list is in the nurse's language, the address may have been recorded in the other one.
  const recorded =
    city.value && AddressUtil.getPostalCodeAndCityString({ postalCode: postalCode.value, city: city.value });
  // The Set merges equal messages and the filter drops fields without one. Two identical messages
  // give one line, two different ones give two lines, and no errors give an empty text.
  const errors = [...new Set([postalCode.error, city.error])].filter(Boolean);

  // The two values are always written as a pair from one option, so the lookup for chosen finds
  // that option again on the next render.
  const choose = (zipCity: ZipCity) => {
    setValue(getName('city'), zipCity.description, { shouldDirty: true });
    setValue(getName('postalCode'), zipCity.zip, { shouldDirty: true });
  };

  // The select's value is an option when the pair is in the list, and otherwise plain text. That
  // way a recorded address that matches no option stays visible instead of looking empty.
  return (
    <InputWithLabel label={label} required={required}>
      <SelectInputField<ZipCity>
        testID={TestIds.addressForm.ZIPCITY_INPUT}
        label={label}
        placeholder={t('address.selectCity')}
        disabled={!editable}
        value={chosen ?? recorded}
        options={shown}
        translateItems={false}
        initialSearchText={eidPostalCode}
        getDisplay={AddressUtil.getDisplayZipCity}
        onSearch={setSearchText}
        onSelectionConfirmed={choice => choose(choice as ZipCity)}
        containerStyle={[containerStyle, errors.length > 0 && inputField.error]}
      />
      {chosen?.hasSubMunicipalitiesRuralZone && editable && !isSubmitted && (
        <View style={styles.hint}>
          {mapToIcon(IconType.ALERT, ICON_SIZE.XS, colors.fieldInfoMessage)}
          <Text testID={TestIds.inputField.INFO_MESSAGE} style={[text.fieldInfoMessage, styles.hintText]}>
            {t('address.isPossiblyRuralZone')}
          </Text>
        </View>
      )}
      <FieldError error={errors.join('\n')} />
    </InputWithLabel>
  );
};

/**
 * The hint text takes the width left beside the icon, so that a long one wraps within the row.
 */
const styles = StyleSheet.create({
  hint: { flexDirection: 'row', gap: SPACING.S, marginTop: SPACING.S },
  hintText: { flex: 1 },
});
