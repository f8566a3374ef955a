import { createAction } from '@reduxjs/toolkit';
import type { Visit } from '#/foundation/records/Visit';

/** "yyyy-MM-dd" */
export const setSelectedDate = createAction<string>('workList/setSelectedDate');

/** A visit as the server has it now. One that this device doesn't hold isn't added. */
export const updateVisit = createAction<Visit>('workList/updateVisit');

/** Visits as the server has them now; each goes to its own day, whether it was stored before or not. */
export const updateVisits = createAction<Visit[]>('workList/updateVisits');

/** The server has these no longer. */
export const deleteVisits = createAction<Pick<Visit, 'resourceId'>[]>('workList/deleteVisits');
