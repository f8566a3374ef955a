/*
 * Shows a graph with one line, one with two lines that share a range, and one with a single value.
 * Each line has as many values as its graph has labels.
 */
import { useColors } from '#/foundation/theme/useColors';
import { ValueGraph } from '#/ui/components/ValueGraph';
import { Sample } from '#/ui/gallery/Sample';

/**
 * The last date is there twice, so a label isn't unique within a graph.
 */
const DAYS = ['27/11', '04/12', '11/12', '25/12', '25/12'];

/**
 * In the pair, the values run from 80 to 140, which is exactly the range, so they reach both
 * limits. In the first sample, they stay well inside 60 to 80.
 */
export const ValueGraphSamples = () => {
  const colors = useColors();
  return (
    <>
      <Sample label="one value">
        <ValueGraph
          labels={DAYS}
          lines={[{ name: 'Gewicht', color: colors.primary, values: [71.8, 71.2, 70.1, 69.5, 68.4] }]}
          range={[60, 80]}
        />
      </Sample>
      <Sample label="a pair">
        <ValueGraph
          labels={DAYS}
          lines={[
            { name: 'Bloeddruk', color: colors.diastolicBloodPressure, values: [92, 88, 90, 80, 85] },
            { name: 'Bloeddruk', color: colors.systolicBloodPressure, values: [140, 138, 140, 124, 130] },
          ]}
          range={[80, 140]}
        />
      </Sample>
      <Sample label="the first one">
        <ValueGraph
          labels={['25/12']}
          lines={[{ name: 'Gewicht', color: colors.primary, values: [70] }]}
          range={[0, 70]}
        />
      </Sample>
    </>
  );
};
