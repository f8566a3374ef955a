/*
 * Shows a toggle that starts switched on and whose state is kept here.
 */
import { useState } from 'react';

import { FilterToggle } from '#/ui/forms/FilterToggle';

export const FilterToggleSamples = () => {
  const [toggled, setToggled] = useState(true);
  return <FilterToggle testID="sample" label="Werkt vandaag" toggled={toggled} onToggle={setToggled} />;
};
