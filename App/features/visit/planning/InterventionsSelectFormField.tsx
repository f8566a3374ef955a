/*
 * Edits the list of acts held in one field of the surrounding form. The button opens the picker,
 * whose confirmed choice arrives in `add`. From there the acts are either transformed and appended
 * at once, or handed with the visit to the prescription wizard, which receives `append` to put its
 * result in the same field. Deleting writes a shortened list back. Without acts a full button is
 * shown; with acts, a small icon in the header replaces it.
 */
import { useFormContext } from 'react-hook-form';
import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { Screens } from '#/core/navigation/Screens';
import { useAppStore } from '#/core/store/hooks';
import { selectHasPrescriptionProposalFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import type { Intervention } from '#/foundation/records/Intervention';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import type { Visit } from '#/foundation/records/Visit';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { Transformer } from '#/foundation/util/Transformer';
import { Button } from '#/ui/components/Button';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { FieldError } from '#/ui/forms/FieldError';
import { useFormField } from '#/ui/forms/useFormField';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { InterventionFormatter } from '#/features/visit/interventions/InterventionFormatter';
import {
  InterventionValidationUtil,
  type InterventionValidationResult,
} from '#/features/visit/interventions/InterventionValidationUtil';
import { DeletableItem } from './DeletableItem';
import { useInterventionPicker } from './useInterventionPicker';

const { ADD_BUTTON, ADD_BUTTON_SMALL, INTERVENTIONS } = TestIds.interventionsOptionField;
const { SPACING, TOUCH_AREA } = LayoutConstants;

interface Props {
  name: string;
  /**
   * Text that is already translated.
   */
  label: string;
  /**
   * Adds an asterisk to the label. The value itself isn't checked here.
   */
  required?: boolean;
  /**
   * Result for the whole list. `getMessages` picks out the messages that belong to each act.
   */
  validation?: InterventionValidationResult;
}

/** The care acts of a planned visit. Acts without a prescription may first go through a wizard that proposes one. */
export const InterventionsSelectFormField = ({ name, label, required = false, validation }: Props) => {
  const { t } = useTranslation();
  const { primary, secondaryText } = useColors();
  const { inputField } = useStyles();
  // The store is read at the moment of confirming, not at render: the connection may change while
  // the picker is open.
  const { getState } = useAppStore();
  const { getValues } = useFormContext();
  // An unset field counts as an empty list, so the code below needs no null checks.
  const { value: interventions = [], setValue, error } = useFormField<Intervention[]>(name);
  // Tested before it is used: without a function to open the wizard, the acts are appended
  // directly.
  const openWizard = useCanOpen()(Screens.SUGGEST_PRESCRIPTION_PROPOSALS);

  // Called from other screens, long after this render: `interventions` may be outdated by then.
  const append = (added: Intervention[]) => setValue([...(getValues(name) as Intervention[]), ...added]);

  // Runs when the picker confirms, possibly several renders after it was opened. That is why the
  // visit and the store state are fetched inside it instead of being captured from the render.
  const add = (chosen: InterventionConcept[]) => {
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT, AnalyticsActions.ADD_INTERVENTION_NEW_VISIT);
    const visit = getValues() as Visit;
    const canPropose = selectCanPerformOnline(getState()) && selectHasPrescriptionProposalFeatureFlag(getState());
    // One act without a prescription is enough to start the wizard. For example, if three acts are
    // chosen and two have an `interventionRequest`, the wizard opens, and it receives all three,
    // not just the third.
    if (openWizard && canPropose && chosen.some(({ interventionRequest }) => !interventionRequest)) {
      MatomoTracker.trackEvent(
        AnalyticsCategories.PRESCRIPTION_PROPOSAL,
        AnalyticsActions.START_SUGGESTION_FLOW_NEW_VISIT,
      );
      // Nothing has been added to the form at this point. The field changes when the wizard calls
      // `append`, so leaving it without that call leaves the acts as they were.
      openWizard({ interventions: chosen, visit, setInterventions: append });
    } else {
      // The picker yields concepts, while the field holds interventions, hence the transformation
      // with the visit's data.
      append(Transformer.transformInterventions(chosen, visit));
    }
  };
  // Removes by position, as the same act can be in the list twice. With acts A, B and A,
  // `remove(2)` leaves A and B. The position refers to the list of this render, which is also the
  // list that is filtered.
  const remove = (position: number) => setValue(interventions.filter((_, index) => index !== position));

  // The picker keeps the `add` of the render in which it was opened.
  const open = useInterventionPicker(add);

  return (
    <View style={styles.block}>
      <View style={styles.header}>
        <Text testID={`${INTERVENTIONS}_label`} style={[inputField.text, styles.label, { color: secondaryText }]}>
          {required ? `${label}*` : label}
        </Text>
        {interventions.length > 0 && (
          <PressableIcon
            testID={ADD_BUTTON_SMALL}
            accessibilityLabel={t('visitForm.addInterventions')}
            icon={IconType.ADD}
            color={primary}
            onPress={open}
            style={TOUCH_AREA}
          />
        )}
      </View>
      {interventions.length === 0 ? (
        <Button
          testID={ADD_BUTTON}
          title={t('visitForm.addInterventions')}
          actionType="secondary"
          iconRight={IconType.ADD}
          onPress={open}
        />
      ) : (
        <View testID={INTERVENTIONS} style={styles.list}>
          {interventions.map((intervention, index) => (
            <DeletableItem
              key={intervention.resourceId ?? index}
              testID={intervention.code.nameCode}
              label={intervention.code.description}
              descriptions={InterventionFormatter.formatDescriptions(intervention).filter(isNotBlank)}
              index={index}
              onDelete={remove}
              warnings={InterventionValidationUtil.getMessages(validation, intervention)}
            />
          ))}
        </View>
      )}
      <FieldError error={error} fieldTestID={INTERVENTIONS} />
    </View>
  );
};

const styles = StyleSheet.create({
  block: { marginVertical: SPACING.S },
  header: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, fontWeight: 'bold' },
  list: { gap: SPACING.S },
});
