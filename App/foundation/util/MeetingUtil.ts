/*
 * Joins the names of a meeting's participants as "Lastname Firstname", care team before related
 * persons, or gives "/" without participants.
 */
import type { Meeting } from '#/foundation/records/Meeting';

export const MeetingUtil = {
  getParticipantsString: ({ careTeamParticipants = [], relatedPersonParticipants = [] }: Meeting): string =>
    [...careTeamParticipants.map(({ practitioner }) => practitioner), ...relatedPersonParticipants]
      .map(person => `${person?.lastName ?? ''} ${person?.firstName ?? ''}`)
      .join(', ') || '/',
};
