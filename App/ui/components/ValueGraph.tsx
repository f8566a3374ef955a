import equal from 'fast-deep-equal/es6';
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
/** Distance from the centre of a dot to the baseline of its value. */
const VALUE_ABOVE = -14;
const VALUE_BELOW = 14 + fontSize;
/** Between dots that are closer than this, there is no room for a value. */
const MIN_DOT_DISTANCE = 60;
const OUTLINE_WIDTH = 4;
/** With a larger font, the dates would touch the lowest number of the vertical axis. */
const MAX_AXIS_FONT_SIZE = 16;
/** Keeps the numbers of the vertical axis clear of the first dot and its value. */
const AXIS_SPACE = '\u00A0'.repeat(4);

interface GraphLine {
  /** Shown in the legend. Two lines may have the same name. */
  name: string;
  color: string;
  /** One for each label, the oldest first. */
  values: readonly number[];
}

interface Props {
  /** Shown below the graph: one for each measurement, the oldest first. */
  labels: readonly string[];
  lines: readonly GraphLine[];
  /** The values at the bottom and the top of the graph. */
  range: [lowest: number, highest: number];
  testID?: string;
}

type Moment = Record<string, string | number>;

/** Shows how values have changed, with the newest in bold. Compares its props deeply, because it is slow to render. */
export const ValueGraph = memo(function ValueGraph({ labels, lines, range, testID }: Props) {
  const colors = useColors();
  const { container } = useStyles();
  const screenWidth = useScreenWidth();
  const width = Math.min(screenWidth, container.column.maxWidth) - 2 * SPACING.S;
  const height = useWindowDimensions().height / 2;
  const last = labels.length - 1;

  // A string, because the chart spaces strings evenly.
  const moments = labels.map((_, index): Moment => ({
    moment: String(index),
    ...Object.fromEntries(lines.map(({ values }, line) => [`line${line}`, values[index] ?? 0])),
  }));

  /** Aligns the values at the edges inwards, because they would be cut off otherwise. */
  const placeValue = (index: number) => {
    if (last > 0 && index === 0) {
      return { shift: -RADIUS, textAnchor: 'start' } as const;
    }
    return last > 0 && index === last
      ? ({ shift: RADIUS, textAnchor: 'end' } as const)
      : ({ shift: 0, textAnchor: 'middle' } as const);
  };

  /** Whether another line is just above, where the value would be. */
  const isBelowAnother = (value: number, index: number, seriesKey: string) =>
    lines.some(({ values }, line) => {
      const distance = (values[index] ?? 0) - value;
      const isHigher = distance > 0 || (distance === 0 && `line${line}` > seriesKey);
      return isHigher && (distance / (range[1] - range[0])) * height < MIN_DOT_DISTANCE;
    });

  const renderDot = ({ x, y, value, color, dataIndex, seriesKey }: LineChartDotRenderProps<Moment>) => {
    const isNewest = dataIndex === last;
    const { shift, textAnchor } = placeValue(dataIndex);
    const isAtTop = y + VALUE_ABOVE < 2 * fontSize;
    const label = {
      x: x + shift,
      y: y + (isAtTop || isBelowAnother(value ?? 0, dataIndex, seriesKey) ? VALUE_BELOW : VALUE_ABOVE),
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
      // An outline in the background colour, so that the line doesn't run through the value.
      <DrawnText
        key={`${seriesKey}${dataIndex}_outline`}
        {...label}
        fill={colors.background}
        stroke={colors.background}
        strokeWidth={OUTLINE_WIDTH}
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
        renderDot={renderDot}
        legend={false}
        yDomain={range}
        // Without this, a date that occurs twice is shown once.
        labelStrategy="show"
        formatXLabel={(_, index) => labels[index] ?? ''}
        formatYLabel={value => `${value.toFixed(1)}${AXIS_SPACE}`}
        theme={{
          background: colors.background,
          plotBackground: colors.background,
          axis: colors.background,
          text: colors.text,
          mutedText: colors.placeholder,
          typography: { fontFamily, axisLabelSize: Math.min(fontSize, MAX_AXIS_FONT_SIZE) },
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
}, equal);

const styles = StyleSheet.create({
  graph: { alignItems: 'center', paddingVertical: SPACING.M },
  legend: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: SPACING.M, padding: SPACING.M },
  item: { flexDirection: 'row', alignItems: 'center', gap: SPACING.XS },
  dot: { width: 14, height: 14, borderRadius: 7 },
});
