import { createAction } from '@reduxjs/toolkit';
import type { Visit } from '#/foundation/records/Visit';

/** "yyyy-MM-dd" */
export const setSelectedDate = createAction<string>('workList/setSelectedDate');

/** For a visit read from the server. Ignored when the visit isn't stored on this device. */
export const updateVisit = createAction<Visit>('workList/updateVisit');

/** For visits read from the server. Each is stored under its own date, new ones too. */
export const updateVisits = createAction<Visit[]>('workList/updateVisits');

export const deleteVisits = createAction<Pick<Visit, 'resourceId'>[]>('workList/deleteVisits');
