import { useFormContext, useWatch } from 'react-hook-form';

import type { Intervention } from '#/foundation/records/Intervention';

/** The care acts of the visit form around the caller. */
export const useInterventions = () => {
  const { getValues, setValue } = useFormContext();
  const interventions = (useWatch({ name: 'interventions' }) ?? []) as Intervention[];
  return {
    interventions,
    /** Works on what the form holds at that moment: a question may have been open meanwhile. */
    changeInterventions: (change: (present: Intervention[]) => Intervention[]) =>
      setValue('interventions', change(getValues('interventions') ?? []), { shouldDirty: true }),
  };
};
