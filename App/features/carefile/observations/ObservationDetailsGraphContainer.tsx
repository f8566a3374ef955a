/*
 * Draws the history of one parameter as a line graph in a scroll view. The history and both kinds
 * of templates go through getObservationGraph, and its labels, lines and range are handed to
 * ValueGraph with a colour added to each line. While the answer of the server is outstanding, a
 * spinner takes the place of the graph, and without a graph nothing is rendered.
 */
import { useMemo } from 'react';
import { ScrollView } from 'react-native';

import {
  selectVitalParameterTemplates,
  selectWoundEvaluationTemplates,
} from '#/core/referenceData/observationTemplatesSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { DIASTOLIC_BLOOD_PRESSURE_CODE, SYSTOLIC_BLOOD_PRESSURE_CODE } from '#/foundation/codes/observationCodes';
import type { Observation } from '#/foundation/records/Observation';
import { useColors } from '#/foundation/theme/useColors';
import { Spinner } from '#/ui/components/Spinner';
import { ValueGraph } from '#/ui/components/ValueGraph';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { getObservationGraph } from './observationHistory';

const { GRAPH, LOADING } = TestIds.vitalParameterGraph;

interface Props {
  /** Newest first. */
  history: readonly Observation[];
  /** Whether the server has yet to answer: the store may contain only part of the history. */
  loading: boolean;
}

export const ObservationDetailsGraphContainer = ({ history, loading }: Props) => {
  const colors = useColors();
  const { container } = useStyles();
  const vitalParameters = useAppSelector(selectVitalParameterTemplates);
  const woundEvaluations = useAppSelector(selectWoundEvaluationTemplates);
  // Runs before the loading check, because hooks must be called in the same order on every render.
  // The two template lists are joined inside the callback: a joined array among the dependencies
  // would be new on each render and defeat the memo.
  const graph = useMemo(
    () => getObservationGraph(history, [...vitalParameters, ...woundEvaluations]),
    [history, vitalParameters, woundEvaluations],
  );
  if (loading) {
    return <Spinner testID={LOADING} />;
  }
  // Only the two blood pressure codes have a colour of their own; a line with another code falls
  // back to colors.primary. The code is split off before the rest of the line is spread, so it
  // serves the lookup and isn't passed on to ValueGraph.
  const lineColors: Record<string, string> = {
    [SYSTOLIC_BLOOD_PRESSURE_CODE]: colors.systolicBloodPressure,
    [DIASTOLIC_BLOOD_PRESSURE_CODE]: colors.diastolicBloodPressure,
  };
  return (
    graph && (
      <ScrollView contentContainerStyle={container.column}>
        <ValueGraph
          testID={GRAPH}
          labels={graph.labels}
          lines={graph.lines.map(({ code, ...line }) => ({ ...line, color: lineColors[code] ?? colors.primary }))}
          range={graph.range}
        />
      </ScrollView>
    )
  );
};
