/*
 * Renders the inputs for the address at index 0 of the form's addressList and keeps no values of
 * its own. Each field is bound by its path to the surrounding react-hook-form form, so the
 * component has to sit inside a form provider. The watched country picks the layout: free text
 * inputs for a foreign address, one combined select for a Belgian one. Both layouts write the same
 * postalCode and city paths, which is why a change of country has to clear them.
 */
import { useMemo, useRef, type ComponentRef, type Ref } from 'react';
import { useFormContext, useFormState, useWatch } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type TextInput } from 'react-native';

import { selectCountries } from '#/core/referenceData/referenceDataSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { BELGIUM, type Address } from '#/foundation/records/Address';
import type { Patient } from '#/foundation/records/Patient';
import type { ReferenceDataConcept } from '#/foundation/records/ReferenceDataConcept';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { SelectFormField } from '#/ui/forms/SelectFormField';
import { TextFormField } from '#/ui/forms/TextFormField';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ZipCityFormField } from './ZipCityFormField';

const { BOX_INPUT, CITY_INPUT, COUNTRY_INPUT, NUMBER_INPUT, POSTAL_CODE_INPUT, ROOM_INPUT, STREET_INPUT } =
  TestIds.addressForm;

/** The domicile: the first address of the form's patient. */
const DOMICILE = 'addressList.0';

/**
 * The mounted TextInput instance; the refs below need its focus method.
 */
type Input = ComponentRef<typeof TextInput>;

interface Props {
  /** The street field, so that the surrounding form can focus it. */
  firstInputFieldRef?: Ref<Input>;
  /**
   * Reaches every field; the country select takes the inverse, as disabled.
   */
  editable?: boolean;
  label?: string;
  /** The postal code of an identity card, with which the list of municipalities opens. */
  zipFilter?: string;
  /** Fields that differ from what was stored. */
  highLightedFields?: readonly (keyof Address)[];
}

/**
 * The return key leads from street to number to box, where the keyboard closes. A foreign address
 * has a second chain, from postal code to city. A field added in between has to be hooked into
 * onSubmitEditing, or the chain skips it.
 */
export const AddressForm = ({
  firstInputFieldRef,
  editable = true,
  label,
  zipFilter,
  highLightedFields = [],
}: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { inputField } = useStyles();
  const { setValue } = useFormContext();
  // The values the form started from, not the live input. The room field is shown on this basis,
  // so it doesn't vanish while someone is emptying it, and an address stored without a room never
  // gets the field.
  const { defaultValues: stored } = useFormState<Pick<Patient, 'addressList'>>();
  // Subscribes to this one path, so that choosing another country renders the form again with the
  // matching layout.
  const country = useWatch({ name: `${DOMICILE}.country` }) as string | null | undefined;
  const countries = useAppSelector(selectCountries);
  const numberInput = useRef<Input>(null);
  const boxInput = useRef<Input>(null);
  // Only filled while the foreign layout is mounted. The postal code input that uses it belongs to
  // the same branch.
  const cityInput = useRef<Input>(null);

  // Sorted again only when the list in the store changes. A list that isn't there yet gives an
  // empty select instead of an error.
  const sortedCountries = useMemo(
    () => ArrayUtil.sortByNestedProperties(countries ?? [], ['description']),
    [countries],
  );
  // Gives the border style as soon as one of the named fields is highlighted, and false otherwise,
  // which React Native skips in a style. With highLightedFields ['city'], highlight('postalCode',
  // 'city') marks the combined select, although the postal code is unchanged.
  const highlight = (...fields: (keyof Address)[]) =>
    fields.some(field => highLightedFields.includes(field)) && inputField.adaptedBorder;

  /** Another country empties the postal code and the city. */
  const handleCountry = (chosen?: unknown) => {
    // An unset country may be null or undefined, and both count as "none" here: null in the form
    // and undefined from the select are equal, so nothing is cleared. Choosing the same country
    // again keeps the city too.
    if (chosen !== (country ?? undefined)) {
      // setValue leaves the dirty state alone unless asked. With shouldDirty the form knows that
      // these fields changed, although nobody typed in them.
      setValue(`${DOMICILE}.postalCode`, '', { shouldDirty: true });
      setValue(`${DOMICILE}.city`, '', { shouldDirty: true });
    }
  };

  // A country that is null, undefined or empty gets the Belgian select as well; the text inputs
  // appear only for a country that is filled in and differs from BELGIUM.
  return (
    <View>
      {label && (
        <Text role="heading" style={[styles.title, { color: colors.text }]}>
          {label}
        </Text>
      )}
      <TextFormField
        name={`${DOMICILE}.street`}
        label={t('address.street')}
        required
        ref={firstInputFieldRef}
        testID={STREET_INPUT}
        editable={editable}
        style={highlight('street')}
        onSubmitEditing={() => numberInput.current?.focus()}
      />
      <View style={styles.line}>
        <View style={styles.quarter}>
          <TextFormField
            name={`${DOMICILE}.number`}
            label={t('address.number')}
            required
            ref={numberInput}
            testID={NUMBER_INPUT}
            editable={editable}
            style={highlight('number')}
            onSubmitEditing={() => boxInput.current?.focus()}
          />
        </View>
        <View style={styles.quarter}>
          <TextFormField
            name={`${DOMICILE}.box`}
            label={t('address.box')}
            ref={boxInput}
            testID={BOX_INPUT}
            editable={editable}
            returnKeyType="done"
            blurOnSubmit
            style={highlight('box')}
          />
        </View>
        {isNotBlank(stored?.addressList?.[0]?.room) && (
          <View style={styles.half}>
            <TextFormField
              name={`${DOMICILE}.room`}
              label={t('address.room')}
              testID={ROOM_INPUT}
              editable={editable}
              returnKeyType="done"
              blurOnSubmit
            />
          </View>
        )}
      </View>
      {country && country !== BELGIUM ? (
        <View style={styles.line}>
          <View style={styles.half}>
            <TextFormField
              name={`${DOMICILE}.postalCode`}
              label={t('address.postalCode')}
              required
              testID={POSTAL_CODE_INPUT}
              editable={editable}
              style={highlight('postalCode')}
              onSubmitEditing={() => cityInput.current?.focus()}
            />
          </View>
          <View style={styles.half}>
            <TextFormField
              name={`${DOMICILE}.city`}
              label={t('address.city')}
              required
              ref={cityInput}
              testID={CITY_INPUT}
              editable={editable}
              returnKeyType="done"
              blurOnSubmit
              style={highlight('city')}
            />
          </View>
        </View>
      ) : (
        <ZipCityFormField
          namePrefix={DOMICILE}
          label={t('address.zipCity')}
          required
          editable={editable}
          eidPostalCode={zipFilter}
          containerStyle={highlight('postalCode', 'city')}
        />
      )}
      <SelectFormField<ReferenceDataConcept>
        name={`${DOMICILE}.country`}
        label={t('address.country')}
        required
        placeholder={t('address.selectCountry')}
        testID={COUNTRY_INPUT}
        disabled={!editable}
        options={sortedCountries}
        hasPriority={({ code }) => code === BELGIUM}
        translateItems={false}
        getDisplay={({ description }) => description}
        getValue={({ code }) => code}
        onChange={handleCountry}
        containerStyle={highlight('country')}
      />
    </View>
  );
};

/**
 * A quarter is a share of the whole row, while a half takes what is left. Beside number and box,
 * the room fills the rest of the line; postal code and city, both halves, split their line evenly.
 */
const styles = StyleSheet.create({
  title: { ...Typography.fontStyleHeader4, fontWeight: 'bold' },
  line: { flexDirection: 'row', gap: LayoutConstants.SPACING.S },
  quarter: { width: '25%' },
  half: { flex: 1 },
});
