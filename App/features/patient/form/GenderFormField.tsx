/*
 * Offers the genders as a dropdown of a form, with texts and test id fixed and the other props
 * left to the caller.
 */
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';

import { genderTranslationKeyMapping, type GenderType } from '#/foundation/codes/GenderType';
import { DropDownFormField } from '#/ui/forms/DropDownFormField';
import { TestIds } from '#/ui/testIds/TestIds';

/**
 * Leaves out what is set below, so a caller can't pass props that would be overwritten without
 * notice.
 */
type Props = Omit<ComponentProps<typeof DropDownFormField<GenderType>>, 'items' | 'label' | 'placeholder' | 'testID'>;

export const GenderFormField = (props: Props) => {
  const { t } = useTranslation();
  return (
    <DropDownFormField<GenderType>
      {...props}
      testID={TestIds.patientInformationForm.GENDER_INPUT}
      label="createPatientForm.gender"
      placeholder="createPatientForm.selectGender"
      showEmptyLabel
      items={genderTranslationKeyMapping.map(([value, label]) => ({ value, label: t(label) }))}
    />
  );
};
