/*
 * Builds the reminder routes from a description, with a paged list that can be searched by
 * patient, status and priority.
 */
import { REMINDERS } from '../kinds.ts';
import { resourceRoutes } from '../resourceRoutes.ts';
import { CARE_ACTS } from '../seed/interventions.ts';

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
    // The stored LABEL is a care act's code; the answer carries that act's text instead, or
    // undefined when no act has the code.
    select: (reminders, { language }) =>
      reminders.map(reminder => ({
        ...reminder,
        arguments: {
          ...reminder.arguments,
          LABEL: CARE_ACTS.find(({ code }) => code === reminder.arguments?.LABEL)?.texts[language],
        },
      })),
  },
});
