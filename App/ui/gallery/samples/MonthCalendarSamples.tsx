/*
 * Shows a month calendar without limits, and one whose range starts today.
 */
import { useState } from 'react';

import { MonthCalendar } from '#/ui/components/MonthCalendar';
import { Sample } from '#/ui/gallery/Sample';

export const MonthCalendarSamples = () => {
  // Kept in state so that every render passes the same Date object.
  const [today] = useState(() => new Date());
  // Month 1 is February, so this is the leap day of 2024.
  const [date, setDate] = useState(() => new Date(2024, 1, 29));
  return (
    <>
      <Sample label="any day">
        <MonthCalendar selectedDate={date} onSelectDate={setDate} />
      </Sample>
      <Sample label="from today on">
        <MonthCalendar selectedDate={today} onSelectDate={setDate} range={{ first: today }} />
      </Sample>
    </>
  );
};
