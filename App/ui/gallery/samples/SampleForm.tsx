/*
 * A long form for trying out the form fields, reloading and saving. The record in state supplies
 * the default values; "Reload" replaces it with a second version, while submitting only waits,
 * counts and shows the values. The many generated text fields report each call of their text
 * function to a module-level list, from which RenderedFields tells which fields were rendered.
 */
import { useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';
import { object } from 'yup';

import { showInfoMessage } from '#/foundation/feedback/messages';
import { defaultStringSchema, requiredStringSchema } from '#/foundation/schema/schemaBuilders';
import { Button } from '#/ui/components/Button';
import { DateFormField } from '#/ui/forms/DateFormField';
import { DropDownFormField } from '#/ui/forms/DropDownFormField';
import { FormContainer } from '#/ui/forms/FormContainer';
import { LabelFormField } from '#/ui/forms/LabelFormField';
import { SegmentedControlFormField } from '#/ui/forms/SegmentedControlFormField';
import { SelectFormField } from '#/ui/forms/SelectFormField';
import { TextFormField } from '#/ui/forms/TextFormField';
import { TimeFormField } from '#/ui/forms/TimeFormField';
import { useStyles } from '#/ui/styles/useStyles';

const FIELD_COUNT = 60;
const SAVING_TIME = 500;
/**
 * Both versions of the record share this part, so they have the same id and country.
 */
const RECORD = { resourceId: 'record', country: 'be' };

const countries = [
  { code: 'fr', name: 'Frankrijk' },
  { code: 'be', name: 'België' },
  { code: 'nl', name: 'Nederland' },
];
/**
 * An empty or missing text matches every country. The comparison ignores case: "AN" finds
 * Frankrijk and Nederland. The result is wrapped in a promise because the options are supplied
 * asynchronously.
 */
const findCountries = (text = '') =>
  Promise.resolve(countries.filter(({ name }) => name.toLowerCase().includes(text.toLowerCase())));

const genders = [
  { label: 'Man', value: 'male' },
  { label: 'Vrouw', value: 'female' },
];

const createSchema = () =>
  object({
    street: requiredStringSchema(),
    gender: requiredStringSchema(),
    country: defaultStringSchema(),
  });

/**
 * Lives outside the components, so adding a name does not cause a render itself.
 */
const renderedFields: string[] = [];
/**
 * The outer call binds the field name; the inner function notes it and returns the text unchanged,
 * so the field shows what it would show anyway.
 */
const recordRender = (name: string) => (text?: string) => {
  renderedFields.push(name);
  return text;
};

/** Shows the fields rendered since the last press. A component of its own, so that the press doesn't render them. */
const RenderedFields = () => {
  const { text } = useStyles();
  // Taking the names with splice(0) also empties the shared list, so the next press starts afresh.
  // The set drops repeats and keeps the first position: field0, field1, field0 becomes "field0,
  // field1".
  const [names, setNames] = useState<string[]>([]);
  return (
    <>
      <Button title="Rendered fields" onPress={() => setNames([...new Set(renderedFields.splice(0))])} />
      <Text testID="gallery.renderedFields" style={text.value}>
        {names.join(', ')}
      </Text>
    </>
  );
};

/** A form whose record can be reloaded while the nurse is editing it. */
export const SampleForm = () => {
  const { t } = useTranslation();
  // Undefined when the form is opened without a patient, hence the optional access below.
  const params = useRoute().params as { patientResourceId: string } | undefined;
  const [record, setRecord] = useState<object>({ ...RECORD, version: 1, street: '', city: 'Brugge', field0: 'Bus 3' });
  const [saveCount, setSaveCount] = useState(0);
  // Changes the version, street and city, and leaves out field0, which only the first version has.
  const reload = () => setRecord({ ...RECORD, version: 2, street: 'Laan', city: 'Gent' });

  return (
    <FormContainer
      patientResourceId={params?.patientResourceId}
      title={`Adres (${saveCount})`}
      defaultValues={record}
      schema={createSchema}
      onSubmit={async values => {
        // Keeps the submit pending for half a second, so that the saving state can be seen.
        await new Promise(resolve => setTimeout(resolve, SAVING_TIME));
        // Counts from the current state, as the value captured before the wait may be outdated.
        setSaveCount(count => count + 1);
        showInfoMessage('Saved', JSON.stringify(values));
      }}
    >
      <Button title="Reload" onPress={reload} />
      <RenderedFields />
      <TextFormField name="street" testID="streetInput" label={t('address.street')} required clearable />
      <TextFormField name="city" testID="cityInput" label={t('address.city')} />
      <SelectFormField
        name="country"
        testID="countryInput"
        label={t('address.country')}
        placeholder={t('address.selectCountry')}
        options={findCountries}
        translateItems={false}
        freeTextAllowed
        hasPriority={({ code }) => code === 'be'}
        getValue={({ code }) => code}
        getDisplay={({ name }) => name}
      />
      <DropDownFormField name="gender" testID="genderInput" label="createPatientForm.gender" items={genders} required />
      <DateFormField name="startDate" label="Startdatum" />
      <TimeFormField name="startTime" label="Tijdstip" />
      <LabelFormField name="version" label="Versie" />
      <SegmentedControlFormField name="side" label="Zijde" items={['Links', 'Rechts']} />
      {Array.from({ length: FIELD_COUNT }, (_, index) => `field${index}`).map(name => (
        <TextFormField key={name} name={name} testID={name} label={name} getTextValue={recordRender(name)} />
      ))}
    </FormContainer>
  );
};
