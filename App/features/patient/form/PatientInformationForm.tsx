import { useRef, useState, type RefObject } from 'react';
import { useFormContext } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import type { Patient } from '#/foundation/records/Patient';
import { isBlank } from '#/foundation/util/TextUtil';
import type { FieldScroll } from '#/ui/forms/FieldScrollView';
import { TextFormField } from '#/ui/forms/TextFormField';
import { useFieldError } from '#/ui/forms/useFormField';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { BirthDateFormField } from './BirthDateFormField';
import { GenderFormField } from './GenderFormField';
import { SsinFormField } from './SsinFormField';

const { CELLPHONE_INPUT, FIRST_NAME_INPUT, LAST_NAME_INPUT, NOTES_INPUT, PHONE_INPUT } = TestIds.patientInformationForm;

interface Props {
  scroll: RefObject<FieldScroll | null>;
  /** False locks names and gender. */
  editable?: boolean;
  onSubmitLastField: () => void;
  /** Fields that differ from the stored patient. */
  highlightedFields?: readonly (keyof Patient)[];
}

/** The patient's identity and contact data. */
export const PatientInformationForm = ({
  scroll,
  editable = true,
  onSubmitLastField,
  highlightedFields = [],
}: Props) => {
  const { t } = useTranslation();
  const { inputField } = useStyles();
  const { getValues, setFocus } = useFormContext<Patient>();
  const genderEnd = useRef(0);
  // Checked only once: otherwise an empty name field would lock after its first letter.
  const [lacksName] = useState(() => getValues(['firstName', 'lastName']).some(isBlank));
  const areNamesEditable = editable || lacksName;
  // An error takes precedence over a highlight.
  const errors: { [Field in keyof Patient]?: string } = {
    lastName: useFieldError('lastName'),
    firstName: useFieldError('firstName'),
    ssin: useFieldError('ssin'),
    gender: useFieldError('gender'),
  };
  const highlight = (field: keyof Patient) =>
    highlightedFields.includes(field) && !errors[field] && inputField.adaptedBorder;

  return (
    <View>
      <TextFormField
        name="lastName"
        label={t('createPatientForm.lastName')}
        required
        testID={LAST_NAME_INPUT}
        editable={areNamesEditable}
        style={highlight('lastName')}
        onSubmitEditing={() => setFocus('firstName')}
      />
      <TextFormField
        name="firstName"
        label={t('createPatientForm.firstName')}
        required
        testID={FIRST_NAME_INPUT}
        editable={areNamesEditable}
        style={highlight('firstName')}
        onSubmitEditing={() => setFocus('ssin')}
      />
      <SsinFormField
        name="ssin"
        label={t('createPatientForm.SSIN.label')}
        containerStyle={highlight('ssin')}
        onSubmitEditing={() => scroll.current?.scrollTo({ y: genderEnd.current })}
      />
      <View
        onLayout={({ nativeEvent: { layout } }) => {
          genderEnd.current = layout.y + layout.height;
        }}
      >
        <GenderFormField name="gender" required disabled={!editable} containerStyle={highlight('gender')} />
      </View>
      <BirthDateFormField
        name="birthDate"
        required
        adaptedBorder={highlightedFields.includes('birthDate')}
        onSubmitEditing={() => setFocus('telephone')}
      />
      <TextFormField
        name="telephone"
        label={t('patientDetailScreen.telephone')}
        testID={PHONE_INPUT}
        keyboardType="phone-pad"
        onSubmitEditing={() => setFocus('cellphone')}
      />
      <TextFormField
        name="cellphone"
        label={t('patientDetailScreen.cellphone')}
        testID={CELLPHONE_INPUT}
        keyboardType="phone-pad"
        onSubmitEditing={() => setFocus('notes')}
      />
      <TextFormField
        name="notes"
        label={t('patientDetailScreen.notes')}
        multiline
        testID={NOTES_INPUT}
        onSubmitEditing={onSubmitLastField}
      />
    </View>
  );
};
