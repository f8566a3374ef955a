/*
 * Shows a date field on its own, with its value in local state, and one that a form fills from its
 * default values by the name "date".
 */
import { useState } from 'react';

import { DateFormatter } from '#/foundation/util/DateFormatter';
import { BaseFormContainer } from '#/ui/forms/BaseFormContainer';
import { DateFormField } from '#/ui/forms/DateFormField';
import { DateInputField } from '#/ui/forms/DateInputField';

export const DateFieldSamples = () => {
  // Kept as the formatted string, not as the chosen date; clearing sets it back to undefined.
  const [date, setDate] = useState<string>();
  return (
    <>
      <DateInputField
        label="Einddatum"
        required
        selectedDate={date}
        onDateSelected={chosen => setDate(DateFormatter.formatToInternationalDate(chosen))}
        onClear={() => setDate(undefined)}
      />
      <BaseFormContainer defaultValues={{ date: '2024-05-03' }} onSubmit={() => Promise.resolve()}>
        <DateFormField name="date" label="Datum in een formulier" testID="gallery.date" />
      </BaseFormContainer>
    </>
  );
};
