/*
 * Shows a toggle whose state is kept here and a disabled one that is fixed at on.
 */
import { useState } from 'react';

import { ToggleField } from '#/ui/forms/ToggleField';

export const ToggleFieldSamples = () => {
  const [toggled, setToggled] = useState(true);
  return (
    <>
      <ToggleField label="Vast tijdstip" toggled={toggled} onToggle={setToggled} />
      <ToggleField label="Disabled" disabled toggled onToggle={setToggled} />
    </>
  );
};
