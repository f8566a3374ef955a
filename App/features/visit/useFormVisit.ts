import { useWatch } from 'react-hook-form';

import type { Visit } from '#/foundation/records/Visit';

/** The visit as the form around the caller holds it; draws the caller again with every change. */
export const useFormVisit = (): Visit => useWatch() as Visit;
