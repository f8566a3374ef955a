/*
 * Renders one row with name, date, optional owner and value for a single observation or for
 * several that are read as one. Both forms are flattened to a list first: its first element
 * supplies the name, date, owner and unit, while the values of all elements are joined. The
 * component is memoised with a deep comparison of its props. Functions are equal in it only when
 * they are the same reference, so a new onPress renders the row again.
 */
import equal from 'fast-deep-equal/es6';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import {
  selectVitalParameterTemplates,
  selectWoundEvaluationTemplates,
} from '#/core/referenceData/observationTemplatesSelectors';
import { useAppSelector } from '#/core/store/hooks';
import type { Observation } from '#/foundation/records/Observation';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { ButtonOrView } from '#/ui/components/ButtonOrView';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

const { ICON_SIZE, SPACING } = LayoutConstants;
const { NAME_LABEL, DATE_LABEL, COLLEAGUE_LABEL, VALUE_LABEL } = TestIds.vitalParameterItem;

interface Props {
  /** An array is shown as one value, such as 120 / 80 mmHg. */
  observation: Observation | Observation[];
  /** Without it the row can't be pressed. */
  onPress?: (observation: Observation | Observation[]) => void;
  /**
   * Adds a third line with the owner of the first observation. When it is left out, the row shows
   * only name and date on the left.
   */
  showOwner?: boolean;
  /** Shows the name from the template instead of the one stored with the observation. */
  shortDescription?: boolean;
  testID?: string;
}

/**
 * Joins the values in the order given and takes the unit from the first one only, so the
 * observations must share a unit. Values 3 and 5 with the unit "cm" give "3 / 5 cm". When the unit
 * is empty, trim removes the space that would be left at the end.
 */
const formatValues = (observations: readonly Observation[]): string => {
  const values = observations.map(observation => ObservationFormatter.formatValue(observation)).join(' / ');
  return `${values} ${ObservationFormatter.formatUnit(observations[0])}`.trim();
};

// Each loaded page creates new observation objects, mostly with equal values: `equal` keeps those from rendering.
export const ObservationOverviewItem = memo(function ObservationOverviewItem({
  observation,
  onPress,
  showOwner,
  shortDescription,
  testID,
}: Props) {
  const { container, item } = useStyles();
  const { secondaryText } = useColors();
  const vitalParameters = useAppSelector(selectVitalParameterTemplates);
  const woundEvaluations = useAppSelector(selectWoundEvaluationTemplates);
  // Brings both forms of the prop to a list: a single observation a becomes [a], and [a, b] stays
  // [a, b] because flat removes one level.
  const observations = [observation].flat();
  // The order of the array matters, as this element stands for the whole row. It is undefined for
  // an empty array, which is why the date is read with optional chaining and falls back to an
  // empty text.
  const [leading] = observations;
  // Both kinds of templates are searched, since the row isn't told which kind its observation
  // belongs to. The empty list leaves formatCodeText without any template to take a name from.
  const templates = shortDescription ? [...vitalParameters, ...woundEvaluations] : [];
  const small = [styles.small, { color: secondaryText }];
  // A press hands back the prop as it was received, single or array, and not the flattened list.
  // The chevron depends on the same onPress, so it appears only on rows that can be pressed.
  return (
    <ButtonOrView
      testID={testID}
      onPress={onPress && (() => onPress(observation))}
      style={[container.bottomBorder, styles.row]}
    >
      <View style={item.text}>
        <Text testID={NAME_LABEL} style={[item.mainText, styles.name]}>
          {ObservationFormatter.formatCodeText(leading, templates)}
        </Text>
        <Text testID={DATE_LABEL} style={small}>
          {leading?.startDate ? DateFormatter.formatToReadableDateTime(DateUtil.newDate(leading.startDate)) : ''}
        </Text>
        {showOwner && (
          <Text testID={COLLEAGUE_LABEL} style={small}>
            {ObservationFormatter.formatOwner(leading)}
          </Text>
        )}
      </View>
      <Text testID={VALUE_LABEL} style={[item.mainText, styles.value]}>
        {formatValues(observations)}
      </Text>
      {onPress && mapToIcon(IconType.CHEVRON_RIGHT, ICON_SIZE.SMALL)}
    </ButtonOrView>
  );
}, equal);

/**
 * minHeight lets a row grow when the owner line is added or the text wraps. The tabular digits are
 * equally wide, so right-aligned numbers line up from row to row, and the cap of half the width
 * leaves room for the name.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.S,
    paddingVertical: SPACING.S,
    paddingHorizontal: SPACING.M,
  },
  name: { fontWeight: '600' },
  small: { ...Typography.fontStyleSmall },
  value: { maxWidth: '50%', fontWeight: 'bold', fontVariant: ['tabular-nums'], textAlign: 'right' },
});
