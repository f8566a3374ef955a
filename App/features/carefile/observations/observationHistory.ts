import { isBloodPressureCode } from '#/foundation/codes/observationCodes';
import type { Observation } from '#/foundation/records/Observation';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { MapUtil } from '#/foundation/util/MapUtil';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';

const MAX_MOMENTS = 5;
const STEP = 10;

const codeOf = ({ code: [first] }: Observation): string => first?.code ?? '';

/**
 * Groups what was measured in a visit, newest first. One that was merged, moved or passed on may have several values of a
 * code: then the nurse and the time tell them apart. Values without a visit are groups of their own; both of a blood
 * pressure stay together.
 */
function groupByMoment(history: readonly Observation[]): Observation[][] {
  const getVisit = (observation: Observation) =>
    observation.visitResourceId || (isBloodPressureCode(codeOf(observation)) ? observation.startDate : observation);
  const visits = MapUtil.groupBy(history, getVisit);
  const getMoment = (observation: Observation) => {
    const visit = getVisit(observation);
    const codes = visits.get(visit)?.map(codeOf) ?? [];
    const hasSeveral = new Set(codes).size < codes.length;
    return hasSeveral ? `${visit} ${observation.author?.resourceId} ${observation.startDate}` : visit;
  };
  return [...MapUtil.groupBy(history, getMoment).values()];
}

/** The rows of a history. An array is shown as one value. */
export const getHistoryRows = (history: readonly Observation[]): (Observation | Observation[])[] =>
  groupByMoment(history).map(group => {
    const [first, ...others] = group;
    if (first && isBloodPressureCode(codeOf(first))) {
      return ObservationUtil.orderBloodPressure(group);
    }
    return first && others.length === 0 ? first : group;
  });

interface ObservationGraph {
  /** The days, the oldest first. */
  labels: string[];
  lines: { code: string; name: string; values: number[] }[];
  range: [lowest: number, highest: number];
}

const quantityOf = ({ value }: Observation): number => value?.valueQuantity?.value ?? 0;

/** Rounded outwards, to leave some space around the line. */
function getRange(values: readonly number[]): [number, number] {
  const [lowest, highest] = [Math.min(...values), Math.max(...values)];
  const floor = lowest === highest ? Math.min(0, lowest) : Math.floor(lowest / STEP) * STEP;
  return [floor, Math.ceil((highest || STEP) / STEP) * STEP];
}

/** The newest measurements that have a number for every code. Undefined when there are no numbers at all. */
export function getObservationGraph(
  history: readonly Observation[],
  templates: readonly ObservationSetEntry[],
): ObservationGraph | undefined {
  const numeric = history.filter(ObservationUtil.hasValueQuantityAndStartDate);
  if (numeric.length === 0) {
    return undefined;
  }
  const codes = [...new Set(numeric.map(codeOf))].sort((a, b) => Number(a) - Number(b));
  const newest = numeric.slice(0, MAX_MOMENTS * codes.length);
  const moments = groupByMoment(newest)
    .filter(group => group.length === codes.length && new Set(group.map(codeOf)).size === codes.length)
    .reverse();
  const lines = codes.map(code => {
    const values = moments.flatMap(group => group.filter(observation => codeOf(observation) === code));
    return { code, name: ObservationFormatter.formatCodeText(values[0], templates), values: values.map(quantityOf) };
  });
  return {
    labels: moments.map(([first]) => DateFormatter.formatToShortDate(first?.startDate)),
    lines: moments.length > 0 ? lines : [],
    range: getRange(newest.map(quantityOf)),
  };
}
