/*
 * Shows the details of one allergy as four labelled values: category, source, reaction and
 * description. The whole block is one pressable surface that calls onPress, which AllergyOverview
 * fills with the accordion's close callback. Label and background colours come from the current
 * theme, while the padding is fixed in the style sheet.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import type { AllergyIntolerance } from '#/foundation/records/AllergyIntolerance';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { AllergyIntoleranceFormatter } from '#/foundation/util/AllergyIntoleranceFormatter';
import { LabelAndValue } from '#/ui/components/LabelAndValue';
import { Pressable } from '#/ui/components/Pressable';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  allergyIntolerance: AllergyIntolerance;
  onPress: () => void;
}

export const AllergyOverviewItem = ({ allergyIntolerance, onPress }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const ids = TestIds.allergyIntolerance;
  // Shared by all four labels, because they stand on the selectedBackground colour set below and
  // not on the normal page background.
  const labelStyle = { color: colors.coloredBackgroundText };
  // Both fields may be missing. The fallbacks below use || and not ??, so an empty string also
  // gives the replacement text: a note of '' shows the NoDescription translation instead of a
  // label with nothing under it.
  const { reactionManifestation, note } = allergyIntolerance;
  return (
    // Only a larger touch area for closing: the header is the button for screen readers and the keyboard.
    <Pressable
      accessible={false}
      tabIndex={-1}
      testID={ids.TOUCHABLE}
      onPress={onPress}
      style={[styles.content, { backgroundColor: colors.selectedBackground }]}
    >
      <LabelAndValue
        testID={ids.CATEGORY}
        label={t('allergyIntolerance.category')}
        labelStyle={labelStyle}
        value={AllergyIntoleranceFormatter.formatCategory(allergyIntolerance)}
      />
      <LabelAndValue
        testID={ids.SOURCE}
        label={t('allergyIntolerance.source')}
        labelStyle={labelStyle}
        value={AllergyIntoleranceFormatter.formatSource(allergyIntolerance)}
      />
      <LabelAndValue
        testID={ids.REACTION}
        label={t('allergyIntolerance.reaction')}
        labelStyle={labelStyle}
        value={reactionManifestation?.codeText || t('allergyIntolerance.noReaction')}
      />
      <LabelAndValue
        testID={ids.DESCRIPTION}
        label={t('allergyIntolerance.description')}
        labelStyle={labelStyle}
        value={note || t('allergyIntolerance.NoDescription')}
      />
    </Pressable>
  );
};

const styles = StyleSheet.create({
  content: { paddingLeft: LayoutConstants.SPACING.M, paddingBottom: LayoutConstants.SPACING.M },
});
