import { StyleSheet, View } from 'react-native';

import type { QuestionnaireItem } from '#/foundation/records/QuestionnaireResponse';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { QuestionnaireResponseValueHelper } from '#/foundation/util/QuestionnaireResponseValueHelper';
import { isBlank } from '#/foundation/util/TextUtil';
import { LabelAndValue } from '#/ui/components/LabelAndValue';

const { SPACING } = LayoutConstants;

interface Props {
  item: QuestionnaireItem;
  isFirstItem?: boolean;
  isLastItem?: boolean;
  testID?: string;
}

/** A question with its answer. Renders nothing if it isn't answered. */
export const QuestionnaireResponseItemComponent = ({ item, isFirstItem, isLastItem, testID }: Props) => {
  const value = QuestionnaireResponseValueHelper.getValueOfQuestionnaireItem(item);
  if (isBlank(value)) {
    return null;
  }
  return (
    <View style={[styles.row, isFirstItem && styles.first, isLastItem && styles.last]}>
      <LabelAndValue testID={testID} label={item.text} value={value} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { paddingHorizontal: SPACING.M },
  first: { paddingTop: SPACING.S },
  last: { paddingBottom: SPACING.S },
});
