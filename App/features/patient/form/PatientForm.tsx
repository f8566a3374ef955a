/*
 * Puts the photo, the personal data and the address of a patient below each other. The fields
 * share their values through the context of react-hook-form, so this must be rendered inside a
 * form provider. The photo is different: it comes in and goes out through props.
 */
import type { ComponentProps, RefObject } from 'react';
import { useFormContext } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { Address } from '#/foundation/records/Address';
import type { Patient } from '#/foundation/records/Patient';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Divider } from '#/ui/components/Divider';
import type { FieldScroll } from '#/ui/forms/FieldScrollView';
import { AddressForm } from '#/features/visit/address/AddressForm';
import { ImagePicker } from './ImagePicker';
import { PatientInformationForm } from './PatientInformationForm';

export interface PatientFormProps {
  /** False locks names and gender. */
  patientInformationEditable?: boolean;
  /** Fields that differ from the stored patient. */
  highlightedPatientFields?: readonly (keyof Patient)[];
  /**
   * Separate from the list above, because these are names of address fields and not of patient
   * fields.
   */
  highlightedDomicileFields?: readonly (keyof Address)[];
  /** The postal code on the identity card. */
  zipFilter?: string;
}

/**
 * Takes the photo's props as its own, so a parent passes them directly.
 */
interface Props extends PatientFormProps, ComponentProps<typeof ImagePicker> {
  scroll: RefObject<FieldScroll | null>;
}

/**
 * What isn't named here goes to `ImagePicker` through `photo`. A new prop for another part must
 * therefore be named too, or it ends up there.
 */
export const PatientForm = ({
  scroll,
  patientInformationEditable,
  highlightedPatientFields,
  highlightedDomicileFields,
  zipFilter,
  ...photo
}: Props) => {
  // Lets the keyboard's submit key continue from the last personal field to the street of the
  // first address, across two separate components.
  const { setFocus } = useFormContext();
  return (
    <>
      <ImagePicker {...photo} />
      <PatientInformationForm
        scroll={scroll}
        editable={patientInformationEditable}
        highlightedFields={highlightedPatientFields}
        onSubmitLastField={() => setFocus('addressList.0.street')}
      />
      <View style={styles.divider}>
        <Divider />
      </View>
      <AddressForm
        label={useTranslation().t('patientDetailScreen.domicile')}
        highLightedFields={highlightedDomicileFields}
        zipFilter={zipFilter}
      />
    </>
  );
};

const styles = StyleSheet.create({
  divider: { marginVertical: LayoutConstants.SPACING.M },
});
