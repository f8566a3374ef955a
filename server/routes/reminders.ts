import { REMINDERS } from '../kinds.ts';
import { resourceRoutes } from '../resourceRoutes.ts';

export const reminderRoutes = resourceRoutes({
  path: '/api/reminder',
  kind: REMINDERS,
  list: {
    right: 'REMINDER READ',
    shape: 'paged',
    search: {
      patient: ({ patientResourceId }) => patientResourceId,
      status: ({ status }) => status,
      priority: ({ priority }) => priority,
    },
  },
});
