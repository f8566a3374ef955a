/*
 * Shows the details of one condition: a mark for cooperative treatment, the period, the clinical
 * status and the note. A palliative condition has a coloured background, black labels and deeper
 * indentation, and can have a button that opens the palliative file. PalliativeText switches the
 * theme for the texts only, as the button is placed outside it.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { ClinicalStatus } from '#/foundation/codes/ClinicalStatus';
import type { Condition } from '#/foundation/records/Condition';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { ConditionUtil } from '#/foundation/util/ConditionUtil';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DurationContent } from '#/ui/components/DurationContent';
import { LabelAndValue } from '#/ui/components/LabelAndValue';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { CardItem } from '#/ui/components/CardItem';
import { TestIds } from '#/ui/testIds/TestIds';
import { PalliativeText } from './PalliativeText';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  condition: Condition;
  /** Opens the palliative file. */
  onPressPalliativeCondition?: () => void;
  testID?: string;
}

export const CareElementOverviewItem = ({ condition, onPressPalliativeCondition, testID }: Props) => {
  const { t } = useTranslation();
  // Taken from the theme around this component, because the PalliativeText provider is rendered
  // further down. The woundCare background and the button colour therefore don't change with the
  // theme it sets.
  const colors = useColors();
  const isPalliative = ConditionUtil.isPalliativeCondition(condition);
  // Grey is unreadable on the palliative colour.
  const labelStyle = isPalliative && { color: Colors.black };
  // The translation keys are in lower case, so a status "ACTIVE" looks up
  // carePlanScreen.clinicalStatus.active. The cast only tells the compiler which keys are possible
  // and checks nothing at run time: a new ClinicalStatus value needs its own translation.
  const status = condition.clinicalStatus.toLowerCase() as Lowercase<ClinicalStatus>;
  const ids = TestIds.careElementsScreen;
  // The palliative styles come last in the array, so their paddingLeft and background add to the
  // common content style. For other conditions the expression is false, which React Native ignores
  // as a style.
  return (
    <View
      testID={testID}
      style={[styles.content, isPalliative && [styles.palliative, { backgroundColor: colors.woundCare }]]}
    >
      <PalliativeText isOnColor={isPalliative}>
        {condition.treatedInCooperation && (
          <CardItem>{t('patientFile.careFile.careElements.treatedInCooperation')}</CardItem>
        )}
        <DurationContent
          startDate={DateFormatter.formatToStandardDate(condition.onsetDate)}
          endDate={DateFormatter.formatToStandardDate(condition.abatementDate)}
          labelStyle={labelStyle}
        />
        <LabelAndValue
          testID={ids.CLINICAL_STATUS}
          label={t('carePlanScreen.clinicalStatus.label')}
          labelStyle={labelStyle}
          value={t(`carePlanScreen.clinicalStatus.${status}`)}
        />
        <LabelAndValue
          testID={ids.DESCRIPTION}
          label={t('description')}
          labelStyle={labelStyle}
          value={condition.note || t('patientFile.careFile.careElements.noDescription')}
        />
      </PalliativeText>
      {isPalliative && onPressPalliativeCondition && (
        <PressableIcon
          icon={IconType.VISIBILITY}
          size={ICON_SIZE.SMALL}
          color={colors.background}
          accessibilityLabel={t('patientFile.careFile.careElements.palliativeFile')}
          onPress={onPressPalliativeCondition}
          style={styles.open}
        />
      )}
    </View>
  );
};

/**
 * The specific paddingLeft wins over paddingHorizontal in React Native, so a palliative item is
 * indented further on the left and keeps SPACING.M on the right.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: SPACING.M, paddingBottom: SPACING.M },
  // Aligns the text with the title, to the right of the header's icon.
  palliative: { paddingLeft: SPACING.XS + SPACING.XL + ICON_SIZE.SMALL },
  open: { alignSelf: 'flex-end' },
});
