/** The names of the code systems on the server. */
export const ReferenceDataConceptType = {
  RELATIONSHIPS: 'relationship',
  SPECIALTIES: 'speciality',
  ZIPCITIES: 'zipCity',
  COUNTRIES: 'country',
  ENCOUNTER_STATUS_REASONS: 'encounter-status-reason',
  NATIONALITIES: 'nationality',
} as const;
export type ReferenceDataConceptType = (typeof ReferenceDataConceptType)[keyof typeof ReferenceDataConceptType];
