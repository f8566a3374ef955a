interface MeetingPerson {
  lastName?: string;
  firstName?: string;
}

/** A multidisciplinary meeting about a patient's condition. */
export interface Meeting {
  /** The subject. */
  reasonCodeText?: string;
  period?: { startDate?: string };
  careTeamParticipants?: { practitioner?: MeetingPerson }[];
  relatedPersonParticipants?: MeetingPerson[];
}
