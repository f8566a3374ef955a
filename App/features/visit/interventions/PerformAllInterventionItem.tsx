/*
 * Renders a row that marks all acts of a visit together, with the same circles as a single act. A
 * press passes through addToVisit to handlePress, which works out the new status, changes the list
 * and tracks the action. When the acts are to be executed, it also gathers the errors of those not
 * yet executed and shows them in one dialog.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import type { Intervention } from '#/foundation/records/Intervention';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { useAddToVisit } from '#/features/context/useAddToVisit';
import { getPressedStatus, markAllInterventions, type MarkedStatus } from './interventionStatuses';
import { InterventionValidationModal } from './InterventionValidationModal';
import { InterventionValidationUtil, type ValidationMessage } from './InterventionValidationUtil';
import { StatusCircles } from './StatusCircles';
import { useInterventions } from './useInterventions';

const { EXECUTED, NOT_EXECUTED, PLANNED } = InterventionStatus;
const { PERFORM_ALL_INTERVENTIONS, TASK_DESCRIPTION } = TestIds.task;

interface Props {
  patientResourceId: string;
  /**
   * Asked for each act separately, both to decide which ones are blocked and to fill the dialog.
   */
  getMessages: (intervention: Intervention) => ValidationMessage[];
  disabled: boolean;
}

/**
 * Looked up by the resulting status, not by the pressed circle, so PLANNED needs an action too
 * although no circle stands for it.
 */
const ANALYTICS_ACTIONS = {
  [EXECUTED]: AnalyticsActions.EXECUTE_ALL_INTERVENTIONS,
  [NOT_EXECUTED]: AnalyticsActions.NOT_EXECUTE_ALL_INTERVENTIONS,
  [PLANNED]: AnalyticsActions.PLAN_ALL_INTERVENTIONS,
};

/** Marks all acts at once. Renders nothing for a single act. */
export const PerformAllInterventionItem = ({ patientResourceId, getMessages, disabled }: Props) => {
  const { t } = useTranslation();
  const { container, text } = useStyles();
  const { interventions, changeInterventions } = useInterventions();
  const addToVisit = useAddToVisit(patientResourceId);
  // Closing the dialog clears only isRefused. These messages stay until the next press that
  // executes the acts.
  const [refusals, setRefusals] = useState<ValidationMessage[]>([]);
  const [isRefused, setIsRefused] = useState(false);
  // Has to stay below the hooks: the number of acts can change between renders, but the hooks must
  // run in the same order.
  if (interventions.length < 2) {
    return null;
  }

  const common = VisitUtil.getStatusOfAllInterventions(interventions);
  const getErrors = (intervention: Intervention) => InterventionValidationUtil.getErrors(getMessages(intervention));

  const handlePress = (pressed: MarkedStatus) => {
    // The result can differ from the pressed circle, as it also depends on the status that the
    // acts have in common.
    const status = getPressedStatus(common, pressed);
    // The callback tells markAllInterventions which acts have errors. Warnings alone don't make it
    // return true.
    changeInterventions(present =>
      markAllInterventions(present, status, intervention => getErrors(intervention).length > 0),
    );
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT_DETAIL, ANALYTICS_ACTIONS[status]);
    // Errors matter only for execution, so other statuses never open the dialog.
    if (status !== EXECUTED) {
      return;
    }
    // The dialog shows the messages of several acts, so each starts with the name of its act.
    const errors = interventions
      .filter(intervention => intervention.status !== EXECUTED)
      .flatMap(intervention =>
        getErrors(intervention).map(error => ({
          ...error,
          message: `${intervention.code.description}: ${error.message}`,
        })),
      );
    // The errors come from the list of this render, before the change above. An act that was
    // already executed is therefore left out, even if it has errors.
    setRefusals(errors);
    // With no errors the dialog stays closed, so a press without refusals needs no confirmation.
    setIsRefused(errors.length > 0);
  };

  return (
    <View testID={PERFORM_ALL_INTERVENTIONS} style={[container.flex, container.bottomBorder, styles.row]}>
      <Text testID={TASK_DESCRIPTION} style={[text.value, text.bold, disabled && text.label, styles.title]}>
        {t('visitTabScreen.performAllInterventions')}
      </Text>
      <StatusCircles
        testID={PERFORM_ALL_INTERVENTIONS}
        label={t('visitTabScreen.performAllInterventions')}
        status={common}
        disabled={disabled}
        onPress={pressed => addToVisit(() => handlePress(pressed))}
      />
      <InterventionValidationModal visible={isRefused} validationMessages={refusals} onOk={() => setIsRefused(false)} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { padding: LayoutConstants.SPACING.M },
  title: { flex: 1, marginRight: LayoutConstants.SPACING.M },
});
