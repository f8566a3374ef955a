import { useWatch } from 'react-hook-form';

import type { Visit } from '#/foundation/records/Visit';

/** Returns the current values of the visit form. Renders the caller again on every change. */
export const useFormVisit = (): Visit => useWatch() as Visit;
