import { createSelector } from '@reduxjs/toolkit';
import { InterventionScope } from '#/foundation/codes/InterventionScope';
import { SyncResourceType } from '#/foundation/codes/SyncResourceType';
import type { ContactPerson } from '#/foundation/records/ContactPerson';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { ReferenceDataConcept } from '#/foundation/records/ReferenceDataConcept';
import type { RootState } from '#/core/store/RootState';

export const selectRelationships = ({ referenceData }: RootState) => referenceData.relationships.data;
export const selectSpecialities = ({ referenceData }: RootState) => referenceData.specialities.data;
export const selectCountries = ({ referenceData }: RootState) => referenceData.countries.data;
export const selectNationalities = ({ referenceData }: RootState) => referenceData.nationalities.data;
export const selectZipCities = ({ referenceData }: RootState) => referenceData.zipCities.data;
export const selectEncounterStatusReasons = ({ referenceData }: RootState) => referenceData.encounterStatusReasons.data;
export const selectWoundOrigins = ({ referenceData }: RootState) => referenceData.woundOrigins.data;
export const selectWoundTypes = ({ referenceData }: RootState) => referenceData.woundTypes.data;
export const selectBodySites = ({ referenceData }: RootState) => referenceData.bodySites.data;
export const selectConditions = ({ referenceData }: RootState) => referenceData.conditions.data;
export const selectObjectives = ({ referenceData }: RootState) => referenceData.objectives.data;
export const selectAdditionalInterventionCodes = ({ referenceData }: RootState) =>
  referenceData.additionalInterventionCodes.data;

const findByCode = (concepts: ReferenceDataConcept[], code?: string) => concepts.find(concept => concept.code === code);

export const selectCountry = (state: RootState) => (code?: string) => findByCode(selectCountries(state), code);

/** What a contact person is to the patient: a caregiver's speciality, anybody else's relationship. */
export const selectRelationshipDescription =
  (state: RootState) =>
  (person: ContactPerson): string | undefined =>
    (person.resourceType === SyncResourceType.CARETEAMMEMBER
      ? findByCode(selectSpecialities(state), person.speciality ?? '')
      : findByCode(selectRelationships(state), person.relationship)
    )?.description;

// Always the same array, so that components don't render again for a new one.
const NO_CONCEPTS: InterventionConcept[] = [];

export const selectInterventionConcepts =
  ({ referenceData }: RootState) =>
  (scope: InterventionScope): InterventionConcept[] =>
    referenceData.interventionCodes.data?.[scope] ?? NO_CONCEPTS;

/** The codes of the acts that come with wound care. The copies of acts in a visit may lack that field. */
export const selectWoundCareCodes = createSelector(
  [(state: RootState) => selectInterventionConcepts(state)(InterventionScope.ALL)],
  concepts => new Set(concepts.filter(({ withWoundcare }) => withWoundcare).map(({ code }) => code)),
);

export const selectInterventionConceptsLoaded = (state: RootState): boolean =>
  [InterventionScope.ON_EXECUTE_VISIT_MOBILE, InterventionScope.ON_PLAN_VISIT_MOBILE].every(
    scope => selectInterventionConcepts(state)(scope).length > 0,
  );

export const selectInterventionConceptError = ({ referenceData }: RootState) => referenceData.interventionCodes.error;

export const selectAreListsStored = createSelector([({ referenceData }: RootState) => referenceData], lists =>
  Object.values(lists).every(({ lastSyncDate }) => lastSyncDate !== undefined),
);
