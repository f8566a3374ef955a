import { selectCalculatedBmiTemplate } from '#/core/referenceData/observationTemplatesSelectors';
import type { RootState } from '#/core/store/RootState';
import { selectUserLanguage, selectUserProfile } from '#/core/user/userSelectors';
import { selectDay } from '#/data/workList/visitSelectors';
import { BMI_CODE, HEIGHT_CODE, WEIGHT_CODE } from '#/foundation/codes/observationCodes';
import { defaultObservationFromSetEntry, type Observation } from '#/foundation/records/Observation';
import type { Visit } from '#/foundation/records/Visit';
import { DateUtil } from '#/foundation/util/DateUtil';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { findUnsavedObservations } from './hasUnsavedItems';

const hasCode = ({ code: [first] }: Observation, ...codes: string[]) => codes.includes(first?.code ?? '');

/** Returns the vital signs with the BMI recalculated, or unchanged while weight, height and BMI are as stored. */
export function updateBodyMassIndex(
  vitalSigns: Observation[],
  stored: Observation[],
  visit: Visit,
  state: RootState,
): Observation[] {
  const template = selectCalculatedBmiTemplate(state);
  const author = selectUserProfile(state)?.practitionerRole;
  const date = selectDay(state, visit);
  // What she keeps of an earlier day has its own BMI.
  const unsaved = findUnsavedObservations(vitalSigns, stored).filter(
    ({ startDate }) => !DateUtil.isDateAfter(startDate, date),
  );
  if (!template || !author || !unsaved.some(each => hasCode(each, WEIGHT_CODE, HEIGHT_CODE, BMI_CODE))) {
    return vitalSigns;
  }
  const others = vitalSigns.filter(observation => !hasCode(observation, BMI_CODE));
  // Two nurses may have weighed the patient in the same visit: each weight has a BMI of its own.
  const weight = vitalSigns.find(observation => hasCode(observation, WEIGHT_CODE));
  const ofNurse = ObservationUtil.sortNewestFirst(stored).filter(observation =>
    ObservationUtil.isRecordedBy(observation, weight?.author?.resourceId),
  );
  // As they will be once they are saved.
  const changed = ObservationUtil.adoptSavedIdentity(others, ofNurse).reduce(ObservationUtil.putObservation, ofNurse);
  const pick = (observations: Observation[]) => ObservationUtil.pickBmiWithMeasures(observations, weight?.startDate);
  const before = pick(ofNurse);
  const value = ObservationUtil.recalculateBmi(pick(changed), before);
  if (value === undefined) {
    return others;
  }
  // Not the one in `vitalSigns`: its record may have been deleted since.
  const bmi = before.find(observation => hasCode(observation, BMI_CODE)) ?? {
    ...defaultObservationFromSetEntry({
      templateEntry: template,
      patientResourceId: visit.patient.resourceId,
      author,
      language: selectUserLanguage(state),
      visit,
    }),
    startDate: weight?.startDate,
  };
  return [...others, { ...bmi, value: { valueQuantity: { unit: template.unit, ...bmi.value?.valueQuantity, value } } }];
}
