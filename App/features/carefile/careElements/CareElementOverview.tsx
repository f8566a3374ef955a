/*
 * Shows conditions as an accordion with the description and period in the header and a
 * CareElementOverviewItem as content. Palliative conditions get their own icon and colours, and
 * their expanded header is wrapped in PalliativeText for a readable theme.
 */
import type { Condition } from '#/foundation/records/Condition';
import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { ConditionUtil } from '#/foundation/util/ConditionUtil';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { Accordion } from '#/ui/components/Accordion';
import { PatientRecordItemHeader } from '#/ui/components/PatientRecordItemHeader';
import { TestIds } from '#/ui/testIds/TestIds';
import { CareElementOverviewItem } from './CareElementOverviewItem';
import { PalliativeText } from './PalliativeText';

interface Props {
  antecedents: Condition[];
  /**
   * Without it the items get no handler either, and so show no button for the palliative file.
   */
  onPressPalliativeFile?: (condition: Condition) => void;
}

export const CareElementOverview = ({ antecedents, onPressPalliativeFile }: Props) => {
  // Read outside PalliativeText, so these colours follow the surrounding theme even for a header
  // that is itself drawn in the light theme.
  const { background, woundCare } = useColors();
  // The two icon colours swap when a palliative header opens: collapsed, the icon is woundCare on
  // background; expanded, it is background on woundCare, matching the header's expandedColor.
  // Other conditions set only expandedColor.
  const getHeaderColors = (condition: Condition, isExpanded: boolean) =>
    ConditionUtil.isPalliativeCondition(condition)
      ? {
          icon: IconType.PALLIATIVE,
          expandedColor: woundCare,
          iconColor: isExpanded ? background : woundCare,
          iconBackgroundColor: isExpanded ? woundCare : background,
        }
      : { expandedColor: background };
  return (
    <Accordion
      items={antecedents}
      getKey={({ resourceId }) => resourceId}
      renderHeader={(condition, isExpanded) => (
        <PalliativeText isOnColor={isExpanded && ConditionUtil.isPalliativeCondition(condition)}>
          <PatientRecordItemHeader
            testID={TestIds.careElementsScreen.ITEM_HEADER}
            title={condition.description}
            description={DateFormatter.formatPeriod(condition.onsetDate, condition.abatementDate)}
            isExpanded={isExpanded}
            {...getHeaderColors(condition, isExpanded)}
          />
        </PalliativeText>
      )}
      renderContent={condition => (
        <CareElementOverviewItem
          testID={TestIds.careElementsScreen.ITEM_CONTENT}
          condition={condition}
          onPressPalliativeCondition={onPressPalliativeFile && (() => onPressPalliativeFile(condition))}
        />
      )}
    />
  );
};
