/*
 * Reads the care plan of an act, picks the treatments that go with its prescription and lists them
 * below an icon. The open state belongs to the parent: a press only calls onActivate, and the list
 * appears once isActive comes back as true.
 */
import { StyleSheet, View } from 'react-native';

import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { CarePlanUtil } from '#/foundation/util/CarePlanUtil';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { TestIds } from '#/ui/testIds/TestIds';
import { interventionIconStyle } from './interventionIconStyle';
import { useCarePlan } from './useCarePlan';
import { WoundCareTreatmentItem } from './WoundCareTreatmentItem';

const { ICON_SIZE, SPACING } = LayoutConstants;

interface Props {
  patientResourceId: string;
  carePlanResourceId: string;
  /** The act's own prescription. */
  interventionRequest?: InterventionRequest;
  isActive: boolean;
  /**
   * Called on every press, also while the list is open, so the parent has to do the toggling.
   */
  onActivate: () => void;
  /** The row's test id. */
  testID: string;
}

/** An icon that shows and hides the treatments of an act's care plan. */
export const InterventionTreatments = ({
  patientResourceId,
  carePlanResourceId,
  interventionRequest,
  isActive,
  onActivate,
  testID,
}: Props) => {
  const colors = useColors();
  const treatments = CarePlanUtil.getTreatments(
    useCarePlan(patientResourceId, carePlanResourceId).data,
    interventionRequest,
  );
  // Without treatments the icon would open an empty list, so it is left out as well. The return
  // comes after the hooks, which must run in every render.
  if (treatments.length === 0) {
    return null;
  }
  return (
    <>
      <PressableIcon
        testID={`${testID}_${TestIds.task.OPTION}${IconType.MEDICATION}`}
        icon={IconType.MEDICATION}
        size={ICON_SIZE.SMALL}
        color={colors.primary}
        onPress={onActivate}
        style={interventionIconStyle}
      />
      {isActive && (
        <View style={styles.treatments}>
          {treatments.map((activity, index) => (
            <WoundCareTreatmentItem key={index} activity={activity} testId={`${testID}.${index}`} />
          ))}
        </View>
      )}
    </>
  );
};

/**
 * At full width, the list takes a line of its own when its container is a row that wraps.
 */
const styles = StyleSheet.create({
  treatments: { width: '100%', paddingBottom: SPACING.S },
});
