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
