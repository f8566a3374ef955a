import { DateUtil } from '#/foundation/util/DateUtil';
import type { RootState } from '#/core/store/RootState';

export const selectHasSyncedToday = ({ observationTemplates }: RootState): boolean =>
  DateUtil.isToday(observationTemplates.templatesSyncDate);

export const selectVitalParameterTemplates = ({ observationTemplates }: RootState) =>
  observationTemplates.vitalParameterTemplates;
export const selectWoundEvaluationTemplates = ({ observationTemplates }: RootState) =>
  observationTemplates.woundEvaluationTemplates;
