import { BMI_CODE } from '#/foundation/codes/observationCodes';
import { DateUtil } from '#/foundation/util/DateUtil';
import { untilMidnight } from '#/foundation/util/untilMidnight';
import type { RootState } from '#/core/store/RootState';

const wasSyncedToday = untilMidnight(DateUtil.isToday);

export const selectHasSyncedToday = ({ observationTemplates }: RootState): boolean =>
  wasSyncedToday(observationTemplates.templatesSyncDate);

export const selectVitalParameterTemplates = ({ observationTemplates }: RootState) =>
  observationTemplates.vitalParameterTemplates;
export const selectWoundEvaluationTemplates = ({ observationTemplates }: RootState) =>
  observationTemplates.woundEvaluationTemplates;

/** None where nurses enter the BMI themselves. */
export const selectCalculatedBmiTemplate = (state: RootState) =>
  selectVitalParameterTemplates(state).find(({ code, calculated }) => code === BMI_CODE && calculated);
