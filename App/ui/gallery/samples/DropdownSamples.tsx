/*
 * Shows four variants of a dropdown over one shared value, so a choice in one appears in all of
 * them, the disabled one included.
 */
import { useState } from 'react';

import { Dropdown } from '#/ui/forms/Dropdown';

const items = [
  { label: 'Man', value: 'male' },
  { label: 'Vrouw', value: 'female' },
  { label: 'Andere', value: 'other' },
];

export const DropdownSamples = () => {
  const [gender, setGender] = useState<string>();
  // Spread first into each dropdown, leaving only the differences to be written out per variant.
  const shared = { items, value: gender, onPress: setGender };
  return (
    <>
      <Dropdown {...shared} testID="gallery.dropdown" label="createPatientForm.gender" required />
      <Dropdown {...shared} label="With an empty row" showEmptyLabel placeholder="createPatientForm.selectGender" />
      <Dropdown {...shared} label="Disabled" disabled />
      <Dropdown {...shared} label="Inline" inline />
    </>
  );
};
