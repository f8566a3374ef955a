/*
 * Reads the observation templates from the store; the BMI entry is looked up among the vital
 * parameters.
 */
import { BMI_CODE } from '#/foundation/codes/observationCodes';
import type { RootState } from '#/core/store/RootState';

/**
 * Remains true for an older or incomplete copy, since a later load never clears the date.
 */
export const selectAreTemplatesStored = ({ observationTemplates }: RootState): boolean =>
  observationTemplates.templatesSyncDate !== undefined;

export const selectVitalParameterTemplates = ({ observationTemplates }: RootState) =>
  observationTemplates.vitalParameterTemplates;
export const selectWoundEvaluationTemplates = ({ observationTemplates }: RootState) =>
  observationTemplates.woundEvaluationTemplates;

/** None where nurses enter the BMI themselves. */
export const selectCalculatedBmiTemplate = (state: RootState) =>
  selectVitalParameterTemplates(state).find(({ code, calculated }) => code === BMI_CODE && calculated);
