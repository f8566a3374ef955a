import { useNavigation } from '@react-navigation/native';
import { memo, useContext, useEffect, useMemo, useRef, useState, type Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectUserProfile } from '#/core/user/userSelectors';
import { usePatient } from '#/data/patient/usePatient';
import { deleteVisit, resetVisit } from '#/data/workList/workListAsyncThunks';
import { selectVisit } from '#/data/workList/workListSelectors';
import { showDestructiveAlert } from '#/foundation/feedback/alerts';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import { executeVisitValidation, type Visit } from '#/foundation/records/Visit';
import { ActionResourceUtil } from '#/foundation/util/ActionResourceUtil';
import { DateUtil } from '#/foundation/util/DateUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { BaseFormContainer } from '#/ui/forms/BaseFormContainer';
import { useStyles } from '#/ui/styles/useStyles';
import type { ScrollableTab } from '#/features/patient/ScrollableTab';
import { VisitContext } from '#/features/context/VisitContext';
import { askToDiscardVisit } from './askToDiscardVisit';
import { keepVisitChanges } from './keepVisitChanges';
import { FormFinder, type FindForm } from './FormFinder';
import { UnsavedInputQuestion } from './UnsavedInputQuestion';
import { VisitNews } from './VisitNews';
import { VisitTab } from './VisitTab';
import { submitVisit } from './submitVisit';
import type { createDraftWriter } from './createDraftWriter';
import type { useVisitDraft } from './useVisitDraft';
import { useVisitObservations } from './useVisitObservations';

interface Props {
  /** Must be passed until `onBack` is called, even when a merge or a deletion removes it from the store. */
  visit: Visit;
  /** From an identity check that has just been done. Replaces the visit's own. */
  identityValidation?: IdentityValidation;
  /** Called when the visit is done. Closes it without asking about unsaved changes. */
  onBack: () => void;
  visitDraft: ReturnType<typeof useVisitDraft>;
  ref?: Ref<ScrollableTab>;
}

/** Returns the visit with the day of the nurse's input, although a colleague may have moved it since. */
const keepDay = (visit: Visit, day: string): Visit =>
  VisitUtil.isVisitPlanned(visit) && !DateUtil.isDateInFuture(day) ? { ...visit, date: day } : visit;

/**
 * Returns the opened visit. After a save that failed for its vital signs or wound evaluations only, returns the saved
 * visit, which is another one after a merge.
 */
const useVisitToEdit = (opened: Visit, draft?: Visit) => {
  const [day] = useState(draft?.date ?? opened.date);
  const [continued, setContinued] = useState<{ from: string; visit: Visit }>();
  const saved = continued?.from === opened.resourceId ? continued.visit : undefined;
  const stored = useAppSelector(state => selectVisit(state, { visitResourceId: saved?.resourceId }));
  const visit = saved ? (stored ?? saved) : opened;
  const patient = usePatient(visit.patient.resourceId, false, visit.patient);
  return {
    visit,
    formValues: useMemo(() => {
      // A visit is saved with a copy of its patient: this takes the newest.
      const isOutdated = patient && patient.version > visit.patient.version;
      return keepDay(isOutdated ? { ...visit, patient } : visit, day);
    }, [visit, patient, day]),
    formKey: saved ? `${saved.resourceId}.${saved.version}` : opened.resourceId,
    continueFrom: (savedVisit: Visit) => setContinued({ from: opened.resourceId, visit: savedVisit }),
  };
};

/** Returns a function that runs an action on the visit. `action` resolves to whether the visit is done. */
const useVisitAction = (writer: ReturnType<typeof createDraftWriter>, onBack: () => void) => {
  const isDone = useRef(false);
  return async (action: () => Promise<boolean>, errorKey: ErrorMessageKey) => {
    // The screen may still be closing, with a second confirmation dialog open.
    if (isDone.current) {
      return;
    }
    try {
      // Must come first: written later, the draft would bring back what has been saved.
      await writer.flush();
      isDone.current = await action();
      if (isDone.current) {
        onBack();
      }
    } catch (failure) {
      writer.scheduleWrite();
      showErrorResponseMessage(errorKey, failure);
    }
  };
};

export const VisitTabContainer = memo(function VisitTabContainer({
  visit: opened,
  identityValidation,
  onBack,
  visitDraft: { draft: openedDraft, replaces, writer, discard },
  ref,
}: Props) {
  const { t } = useTranslation();
  const { container } = useStyles();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const canOpen = useCanOpen();
  const { saveLinkedItems, hasLinkedItems } = useContext(VisitContext);
  const { visit, formValues, formKey, continueFrom } = useVisitToEdit(opened, openedDraft?.values);
  const run = useVisitAction(writer, onBack);
  const { resourceId } = visit;
  const draft = formKey === opened.resourceId ? openedDraft : undefined;
  const nurse = useAppSelector(selectUserProfile)?.practitionerRole;
  const findForm = useRef<FindForm>(null);

  useVisitObservations(visit.patient.resourceId);
  useEffect(() => {
    if (identityValidation) {
      writer.scheduleWrite();
    }
  }, [identityValidation, writer]);
  useEffect(() => {
    // Also stores the unchanged form of a nurse who has only measured: after a restart, the app needs it to see whether
    // a colleague has executed the visit meanwhile.
    if (hasLinkedItems && !draft) {
      writer.scheduleWrite();
    }
  }, [hasLinkedItems, draft, writer]);

  const handleSave = (values: Visit) =>
    run(async () => {
      const saved = await dispatch(submitVisit(values, visit));
      try {
        await saveLinkedItems(saved);
      } catch {
        // An error message has been shown. The visit itself is saved: the form continues with the saved copy, so that
        // nothing in it is sent twice.
        continueFrom(saved);
        return false;
      }
      return true;
    }, ErrorMessageKey.UPDATE_VISIT);

  const end = (event: AnalyticsActions, change: () => Promise<unknown>, errorKey: ErrorMessageKey, isDone = true) =>
    whileSaving(() =>
      run(async () => {
        MatomoTracker.trackEvent(AnalyticsCategories.VISIT, event);
        await change();
        return isDone;
      }, errorKey),
    );

  const handleDelete = () =>
    showDestructiveAlert({
      title: t('visitTabScreen.deleteVisitTitle'),
      message: t('visitTabScreen.deleteVisitMessage'),
      confirmButtonMessage: t('visitTabScreen.deleteVisitConfirm'),
      onConfirm: () =>
        void end(
          AnalyticsActions.DELETE_VISIT,
          () => dispatch(deleteVisit(visit)).unwrap(),
          ErrorMessageKey.DELETE_VISIT,
        ),
    });

  const reset = (isDone: boolean) =>
    end(AnalyticsActions.RESET_VISIT, () => dispatch(resetVisit(visit)).unwrap(), ErrorMessageKey.RESET_VISIT, isDone);

  const handleReset = () =>
    showDestructiveAlert({
      title: t('visitTabScreen.replanVisitTitle'),
      message: t('visitTabScreen.replanVisitMessage'),
      confirmButtonMessage: t('visitTabScreen.replanVisitConfirm'),
      onConfirm: () => void reset(true),
    });

  const handleCancel = () => {
    const openReasons = () =>
      navigation.navigate(Screens.CANCEL_VISIT, { visitResourceId: resourceId, navigationAction: onBack });
    // Cancelling says that no care was given, but she may have measured something.
    if (hasLinkedItems) {
      askToDiscardVisit(visit.patient)({ onConfirm: openReasons });
    } else {
      openReasons();
    }
  };
  // Not with `navigation`, whose actions close the visit without asking about unsaved changes.
  const handleEdit = () => NavigationService.replace(Screens.EDIT_VISIT_FORM, { visitResourceId: resourceId });

  return (
    <View style={container.container}>
      <BaseFormContainer<Visit>
        key={`${formKey}.${replaces}`}
        defaultValues={formValues}
        draft={draft}
        draftRef={writer.setForm}
        merge={(...forms) => keepVisitChanges(...forms, nurse)}
        schema={executeVisitValidation}
        onSubmit={handleSave}
        onDataChanged={writer.scheduleWrite}
      >
        {({ showFieldErrors, handleSubmit }) => (
          <>
            <VisitNews visit={visit} seen={draft?.record} />
            <VisitTab
              ref={ref}
              visitResourceId={opened.resourceId}
              identityValidation={identityValidation}
              showFieldErrors={showFieldErrors}
              disableSaveButton={ActionResourceUtil.isActionDisallowed(visit, 'VISIT_UPDATE')}
              saveVisit={handleSubmit}
              onReset={handleReset}
              onDelete={handleDelete}
              onCancel={canOpen(Screens.CANCEL_VISIT) ? handleCancel : undefined}
              onEdit={canOpen(Screens.EDIT_VISIT_FORM) ? handleEdit : undefined}
            />
            <FormFinder ref={findForm} patientResourceId={visit.patient.resourceId} />
          </>
        )}
      </BaseFormContainer>
      <UnsavedInputQuestion
        key={formKey}
        visit={visit}
        known={draft?.record ?? visit}
        hasChanges={() => writer.hasChanges() || hasLinkedItems}
        writer={writer}
        findForm={findForm}
        onDiscard={discard}
        onReplan={() => reset(false)}
        onClose={onBack}
      />
    </View>
  );
});
