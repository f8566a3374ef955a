/** The code systems that the reference data loads. */
export const ReferenceDataConceptType = {
  RELATIONSHIPS: 'relationship',
  SPECIALTIES: 'speciality',
  ZIPCITIES: 'zipCity',
  COUNTRIES: 'country',
  ENCOUNTER_STATUS_REASONS: 'encounter-status-reason',
  NATIONALITIES: 'nationality',
} as const;
export type ReferenceDataConceptType = (typeof ReferenceDataConceptType)[keyof typeof ReferenceDataConceptType];
