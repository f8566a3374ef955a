/*
 * Shows three date pickers that share one date, so a choice in either of the first two moves all
 * three.
 */
import { useState } from 'react';

import { DatePicker } from '#/ui/components/DatePicker';
import { Sample } from '#/ui/gallery/Sample';

export const DatePickerSamples = () => {
  // Months count from zero, so 11 is December and this starts at 31 December 2025.
  const [date, setDate] = useState(() => new Date(2025, 11, 31));
  return (
    <>
      <Sample label="any day">
        <DatePicker testID="gallery.date" selectedDate={date} onSelectDate={setDate} />
      </Sample>
      <Sample label="another day needs the server">
        <DatePicker selectedDate={date} onSelectDate={setDate} disableOffline />
      </Sample>
      <Sample label="shows the day only">
        <DatePicker selectedDate={date} />
      </Sample>
    </>
  );
};
