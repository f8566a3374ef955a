/*
 * Renders three coding fields side by side: one driven by local state, one disabled and one inside
 * a form. A pressed option goes to setSite and comes back to the first field as its value.
 */
import { useState } from 'react';

import type { CodingType } from '#/foundation/records/CodingType';
import { BaseFormContainer } from '#/ui/forms/BaseFormContainer';
import { CodingTypeFormField } from '#/ui/forms/CodingTypeFormField';
import { CodingTypeOptionsInputField } from '#/ui/forms/CodingTypeOptionsInputField';

/**
 * The disabled field takes both entries as its value, while the form starts from a free text that
 * is in neither.
 */
const list: CodingType[] = [
  { code: 'A', display: 'Linkeronderbeen' },
  { code: 'B', display: 'Rechteronderbeen' },
];

export const CodingTypeFieldSamples = () => {
  // Undefined until an option is pressed; the guard then passes undefined instead of an array
  // holding undefined.
  const [site, setSite] = useState<CodingType>();
  return (
    <>
      <CodingTypeOptionsInputField
        testID="gallery.coding"
        placeholder="Kies een plaats"
        optionsListTitle="Locatie"
        value={site && [site]}
        list={list}
        onPressOptionItem={setSite}
      />
      <CodingTypeOptionsInputField disabled value={list} />
      <BaseFormContainer defaultValues={{ type: { codeText: 'Schaafwonde' } }} onSubmit={() => Promise.resolve()}>
        <CodingTypeFormField name="type" label="In een formulier" list={list} searchable clearable />
      </BaseFormContainer>
    </>
  );
};
