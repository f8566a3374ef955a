/*
 * Shows the buttons below a visit form: a menu of further actions, the main button and one to add
 * data. The main button either saves the visit or starts reading the identity card, depending on
 * the visit's status, its identity validation and a tenant setting. The menu joins three things by
 * action: what the visit and the rights allow, the handlers that the parent passed, and a table of
 * labels and icons. Both the menu and the data to add open in a sheet, and one state tells which
 * of them is visible.
 */
import { useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { useAppSelector } from '#/core/store/hooks';
import { selectVisitNewValidationFlow } from '#/core/tenant/tenantInfoSelectors';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { IconType } from '#/foundation/theme/IconType';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import type { TranslationKey } from '#/localisation/i18n';
import { ActionSheet } from '#/ui/components/ActionSheet';
import { Button } from '#/ui/components/Button';
import { IconButton } from '#/ui/components/IconButton';
import { useIsSaving } from '#/ui/components/useIsSaving';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { TestIds } from '#/ui/testIds/TestIds';
import { PatientContext } from '#/features/context/PatientContext';
import { defineAvailableVisitActions, type VisitAction } from './defineAvailableVisitActions';
import { VisitIdentityValidator } from './identity/VisitIdentityValidator';
import { useAddableData } from './useAddableData';
import { useFormVisit } from './useFormVisit';
import { useVisitSkipEidConfirmation } from './useVisitSkipEidConfirmation';

/**
 * Holds translation keys rather than texts, because the table is built once when the module loads;
 * the component translates them while rendering. The Record type demands an entry for each
 * VisitAction, so a new action doesn't compile until it has one.
 */
const ENTRIES: Record<VisitAction, { label: TranslationKey; icon: IconType; testID: string }> = {
  edit: { label: 'visitTabScreen.editVisit', icon: IconType.PENCIL, testID: TestIds.moreActions.EDIT },
  saveWithoutIdentityValidation: {
    label: 'visitTabScreen.saveWithoutIdentityValidation',
    icon: IconType.SAVE,
    testID: TestIds.moreActions.SAVE_WITHOUT_IDENTITY_VALIDATION,
  },
  replan: { label: 'visitTabScreen.replanVisit', icon: IconType.CLOCK_REWIND, testID: TestIds.moreActions.REPLAN },
  cancel: { label: 'visitTabScreen.cancelVisit', icon: IconType.ALERT, testID: TestIds.moreActions.CANCEL },
  delete: { label: 'visitTabScreen.deleteVisit', icon: IconType.DELETE, testID: TestIds.moreActions.DELETE },
};

export interface VisitActionBarProps {
  /**
   * Applies to the main save button only. The menu's entry for saving and the button that reads
   * the card don't look at it.
   */
  disableSaveButton: boolean;
  /** Validates the form first. */
  saveVisit: () => void;
  onReset: () => void;
  onDelete: () => void;
  /** This and `onCancel` are undefined in a stack that lacks their screen. */
  onEdit?: () => void;
  onCancel?: () => void;
}

interface Props extends VisitActionBarProps {
  /** Absent while the exceptional event is already shown. */
  onAddExceptionalEvent?: () => void;
}

export const VisitActionBar = ({
  disableSaveButton,
  saveVisit,
  onReset,
  onDelete,
  onEdit,
  onCancel,
  onAddExceptionalEvent,
}: Props) => {
  const { t } = useTranslation();
  // The visit as it is in the form, so the buttons follow its current status and identity
  // validation.
  const visit = useFormVisit();
  const { accessRights } = useContext(PatientContext);
  const canPerformOnline = useAppSelector(selectCanPerformOnline);
  const asksIdentityFirst = useAppSelector(selectVisitNewValidationFlow);
  const addableData = useAddableData({ onAddExceptionalEvent });
  const { saveVisitWithAdditionalChecks } = useVisitSkipEidConfirmation();
  // A single value for both sheets, so they can't be open at the same time. Undefined means that
  // both are closed.
  const [openSheet, setOpenSheet] = useState<'actions' | 'addData'>();
  const isSaving = useIsSaving();
  const closeSheet = () => setOpenSheet(undefined);

  const isExecuted = VisitUtil.isVisitExecuted(visit);
  // True if any of the three holds. A planned visit whose card wasn't read gives false || false ||
  // false when the tenant asks for the identity first, so the nurse gets the button to read the
  // card. With that setting off, or once the card is read or the visit executed, she gets the save
  // button.
  const canSave = isExecuted || IdentityValidationUtil.isEidRead(visit.identityValidation) || !asksIdentityFirst;
  // Hands saveVisit to the additional checks instead of calling it. An executed visit doesn't take
  // this path: its button calls saveVisit directly.
  const save = () => saveVisitWithAdditionalChecks(saveVisit);

  // Each action needs a line here, but it may be undefined, which is how an action whose screen is
  // lacking drops out of the menu. Saving without identity validation uses the same function as
  // the main button of a visit that isn't executed yet, so it gets the same checks.
  const handlers: Record<VisitAction, (() => void) | undefined> = {
    edit: onEdit,
    saveWithoutIdentityValidation: save,
    replan: onReset,
    cancel: onCancel,
    delete: onDelete,
  };
  // Keeps the order in which the actions are returned. flatMap drops the empty arrays: if edit and
  // cancel are available but onCancel is undefined, only edit is left.
  const options = defineAvailableVisitActions(visit, { canPerformOnline, accessRights }).flatMap(action => {
    const { label, ...entry } = ENTRIES[action];
    const onPress = handlers[action];
    return onPress ? { ...entry, label: t(label), onPress } : [];
  });

  // Counts the opening of the sheet, whether or not the nurse then adds something.
  const addData = () => {
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT_DETAIL, AnalyticsActions.ADD_DATA_TO_VISIT_FAB);
    setOpenSheet('addData');
  };

  // While a save is running, whichever main button is shown displays it as loading. The one that
  // reads the card is disabled for a visit in the future, so such a visit can't be started early
  // from here.
  return (
    <>
      <ButtonBar>
        <Button
          testID={TestIds.visitForm.MORE_ACTIONS_BUTTON}
          actionType="secondary"
          styleType="flexible"
          title={t('actionsButton')}
          iconRight={IconType.CHEVRON_DOWN}
          onPress={() => setOpenSheet('actions')}
        />
        {/* The keys keep a press on one of these two from the other, which may take its place before the press counts. */}
        {canSave ? (
          <Button
            key="save"
            testID={TestIds.visitForm.SAVE_BUTTON}
            styleType="flexible"
            containerStyle={styles.main}
            title={t(isExecuted ? 'visitTabScreen.updateVisit' : 'visitTabScreen.executeVisit')}
            iconRight={IconType.SAVE}
            loading={isSaving}
            disabled={disableSaveButton}
            onPress={isExecuted ? saveVisit : save}
          />
        ) : (
          <Button
            key="readId"
            testID={TestIds.visitForm.READ_ID_BUTTON}
            styleType="flexible"
            containerStyle={styles.main}
            title={t('visitTabScreen.readEidButtonText')}
            iconRight={IconType.CARD_FULL}
            loading={isSaving}
            disabled={VisitUtil.isVisitInFuture(visit)}
            onPress={() => VisitIdentityValidator.start(visit)}
          />
        )}
        <IconButton
          testID={TestIds.visitForm.ADD_DATA_TO_VISIT_BUTTON}
          actionType="secondary"
          icon={IconType.ADD}
          onPress={addData}
        />
      </ButtonBar>
      <ActionSheet
        testID={`${TestIds.visitForm.MORE_ACTIONS_BUTTON}_bottomSheet`}
        isVisible={openSheet === 'actions'}
        title={t('actions')}
        options={options}
        onClose={closeSheet}
      />
      <ActionSheet
        isVisible={openSheet === 'addData'}
        title={t('visitTabScreen.addDataToVisit')}
        options={addableData}
        onClose={closeSheet}
      />
    </>
  );
};

/**
 * Shared by both main buttons, so the bar keeps its layout when one replaces the other.
 */
const styles = StyleSheet.create({ main: { flex: 1 } });
