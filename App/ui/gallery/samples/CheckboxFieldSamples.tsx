/*
 * Shows an enabled and a disabled checkbox field that share one value, so checking the first also
 * changes the second.
 */
import { useState } from 'react';

import { CheckboxField } from '#/ui/forms/CheckboxField';

export const CheckboxFieldSamples = () => {
  const [checked, setChecked] = useState(true);
  const onCheck = () => setChecked(!checked);
  return (
    <>
      <CheckboxField label="Samen met een arts" checked={checked} onCheck={onCheck} />
      <CheckboxField label="Niet te wijzigen" checked={checked} onCheck={onCheck} disabled />
    </>
  );
};
