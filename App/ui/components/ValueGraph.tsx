import isEqual from 'fast-deep-equal';
import { memo } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { LineChart, type LineChartDotRenderProps } from 'react-native-chart-kit/v2';
import { Circle, Text as DrawnText } from 'react-native-svg';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { useScreenWidth } from '#/ui/styles/useScreenWidth';
import { useStyles } from '#/ui/styles/useStyles';

const { SPACING } = LayoutConstants;
const { fontFamily, fontSize } = Typography.fontStyleSmall;
const RADIUS = 6;
const LINE_WIDTH = 3;
/** From the middle of a dot to the line on which its value stands. */
const ABOVE = -14;
const BELOW = 14 + fontSize;
/** Closer dots have no room for both their values between them. */
const CROWDED = 60;
const HALO = 4;
/** The chart keeps its dates so close that larger letters would touch the lowest value beside them. */
const LARGEST_AXIS_LABEL = 16;
/** Behind the numbers at the side, which the first dot and its value would touch otherwise. */
const AXIS_SPACE = '\u00A0'.repeat(4);

export interface GraphLine {
  /** In the legend; two lines may have the same. */
  name: string;
  color: string;
  /** One for each label, the oldest first. */
  values: readonly number[];
}

interface Props {
  /** Under the graph: one for each moment, the oldest first. */
  labels: readonly string[];
  lines: readonly GraphLine[];
  /** The values at the lower and the upper edge. */
  range: [lowest: number, highest: number];
  testID?: string;
}

type Moment = Record<string, string | number>;

/** How values have changed: the newest stands out. Drawing it takes long, so only a change of what it shows does that. */
export const ValueGraph = memo(function ValueGraph({ labels, lines, range, testID }: Props) {
  const colors = useColors();
  const { container } = useStyles();
  const screenWidth = useScreenWidth();
  const width = Math.min(screenWidth, container.column.maxWidth) - 2 * SPACING.S;
  const height = useWindowDimensions().height / 2;
  const last = labels.length - 1;

  // A text, not a number, so that all moments stand equally far apart.
  const moments = labels.map((_, index): Moment => ({
    moment: String(index),
    ...Object.fromEntries(lines.map(({ values }, line) => [`line${line}`, values[index] ?? 0])),
  }));

  /** At the edges a value is written inwards, or it would be cut off. */
  const placeValue = (index: number) => {
    if (last > 0 && index === 0) {
      return { shift: -RADIUS, textAnchor: 'start' } as const;
    }
    return last > 0 && index === last
      ? ({ shift: RADIUS, textAnchor: 'end' } as const)
      : ({ shift: 0, textAnchor: 'middle' } as const);
  };

  /** Whether another line runs just above, where the value would stand. */
  const isBelowAnother = (value: number, index: number, seriesKey: string) =>
    lines.some(({ values }, line) => {
      const distance = (values[index] ?? 0) - value;
      const isHigher = distance > 0 || (distance === 0 && `line${line}` > seriesKey);
      return isHigher && (distance / (range[1] - range[0])) * height < CROWDED;
    });

  const drawDot = ({ x, y, value, color, dataIndex, seriesKey }: LineChartDotRenderProps<Moment>) => {
    const isNewest = dataIndex === last;
    const { shift, textAnchor } = placeValue(dataIndex);
    const isAtTop = y + ABOVE < 2 * fontSize;
    const label = {
      x: x + shift,
      y: y + (isAtTop || isBelowAnother(value ?? 0, dataIndex, seriesKey) ? BELOW : ABOVE),
      textAnchor,
      fontFamily,
      fontSize,
      fontWeight: isNewest ? 'bold' : 'normal',
    } as const;
    return [
      <Circle
        key={`${seriesKey}${dataIndex}`}
        cx={x}
        cy={y}
        r={RADIUS}
        fill={isNewest ? color : colors.background}
        stroke={color}
        strokeWidth={LINE_WIDTH}
      />,
      // Keeps the line from running through the value.
      <DrawnText
        key={`${seriesKey}${dataIndex}_halo`}
        {...label}
        fill={colors.background}
        stroke={colors.background}
        strokeWidth={HALO}
      >
        {value}
      </DrawnText>,
      <DrawnText key={`${seriesKey}${dataIndex}_value`} {...label} fill={colors.text}>
        {value}
      </DrawnText>,
    ];
  };

  return (
    <View testID={testID} style={styles.graph}>
      <LineChart
        data={moments}
        xKey="moment"
        series={lines.map(({ name, color }, line) => ({
          yKey: `line${line}`,
          label: name,
          color,
          strokeWidth: LINE_WIDTH,
        }))}
        width={width}
        height={height}
        curve="monotone"
        area={lines.length === 1}
        renderDot={drawDot}
        legend={false}
        yDomain={range}
        // Also a date that another dot has.
        labelStrategy="show"
        formatXLabel={(_, index) => labels[index] ?? ''}
        formatYLabel={value => `${value.toFixed(1)}${AXIS_SPACE}`}
        theme={{
          background: colors.background,
          plotBackground: colors.background,
          axis: colors.background,
          text: colors.text,
          mutedText: colors.placeholder,
          typography: { fontFamily, axisLabelSize: Math.min(fontSize, LARGEST_AXIS_LABEL) },
        }}
      />
      <View style={styles.legend}>
        {lines.map(({ name, color }) => (
          <View key={color} style={styles.item}>
            <View style={[styles.dot, { backgroundColor: color }]} />
            <Text style={[Typography.fontStyleBase, { color }]}>{name}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}, isEqual);

const styles = StyleSheet.create({
  graph: { alignItems: 'center', paddingVertical: SPACING.M },
  legend: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: SPACING.M, padding: SPACING.M },
  item: { flexDirection: 'row', alignItems: 'center', gap: SPACING.XS },
  dot: { width: 14, height: 14, borderRadius: 7 },
});
