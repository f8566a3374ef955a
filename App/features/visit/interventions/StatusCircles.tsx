/*
 * Shows the status of an act, or of all acts together, as two circles, with "not executed" first.
 * It keeps no state: a press is reported through onPress, and the circles change when a new status
 * comes in.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { IconType } from '#/foundation/theme/IconType';
import { TestIds } from '#/ui/testIds/TestIds';
import { CheckmarkCircle } from './CheckmarkCircle';
import { CloseCircle } from './CloseCircle';
import type { MarkedStatus } from './interventionStatuses';
import { CIRCLE_GAP } from './StatusCircle';

const { EXECUTED, NOT_EXECUTED } = InterventionStatus;

interface Props {
  /**
   * Any status other than EXECUTED and NOT_EXECUTED leaves both circles unchecked.
   */
  status: InterventionStatus;
  /**
   * Receives the status of the pressed circle, even if that one is already checked. Whether this
   * undoes the mark is up to the caller.
   */
  onPress: (pressed: MarkedStatus) => void;
  disabled: boolean;
  /** The name of the act, for screen readers. */
  label: string;
  /** The row's test id. */
  testID: string;
}

export const StatusCircles = ({ status, onPress, disabled, label, testID }: Props) => {
  const { t } = useTranslation();
  const optionId = `${testID}_${TestIds.task.OPTION}`;
  return (
    <View style={styles.circles}>
      <CloseCircle
        testID={optionId + IconType.CLOSE}
        accessibilityLabel={`${t('visitTabScreen.notExecuted')}: ${label}`}
        checked={status === NOT_EXECUTED}
        disabled={disabled}
        onPress={() => onPress(NOT_EXECUTED)}
      />
      <CheckmarkCircle
        testID={optionId + IconType.CHECKMARK}
        accessibilityLabel={`${t('visitTabScreen.executed')}: ${label}`}
        checked={status === EXECUTED}
        disabled={disabled}
        onPress={() => onPress(EXECUTED)}
      />
    </View>
  );
};

/**
 * The gap must remain the constant that StatusCircle halves for its touch margin.
 */
const styles = StyleSheet.create({ circles: { flexDirection: 'row', alignItems: 'center', gap: CIRCLE_GAP } });
