/*
 * Lays out the form of one visit as scrolling sections, with the action bar below them. The visit
 * itself isn't passed in: sections and hooks read it from the surrounding react-hook-form context,
 * so the tab must be rendered inside a form provider. It also connects the form with the outside:
 * a new identity check goes into the form, the form's day goes to the store, and a ref lets the
 * parent scroll to the top.
 */
import { useNavigation } from '@react-navigation/native';
import { memo, useEffect, useImperativeHandle, useRef, useState, type ComponentRef, type Ref } from 'react';
import { useFormContext, useWatch } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text } from 'react-native';

import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectVisitNewValidationFlow } from '#/core/tenant/tenantInfoSelectors';
import { selectUserId } from '#/core/user/userSelectors';
import { setOpenDay } from '#/data/workList/visitSlice';
import { VisitExceptions } from '#/foundation/codes/VisitExceptions';
import type { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import type { Visit } from '#/foundation/records/Visit';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { DateUtil } from '#/foundation/util/DateUtil';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { Message } from '#/ui/components/Message';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { FormErrorsProvider } from '#/ui/forms/FormErrorsProvider';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { useVisitAutomaticTherapeuticRelation } from '#/features/consents/useVisitAutomaticTherapeuticRelation';
import type { ScrollableTab } from '#/features/patient/ScrollableTab';
import { VisitLocation } from './careAddress/VisitLocation';
import { SelectedIdentityValidation } from './identity/SelectedIdentityValidation';
import { VisitInterventions } from './interventions/VisitInterventions';
import { VisitLinkedItemsList } from './linkedItems/VisitLinkedItemsList';
import { useFormVisit } from './useFormVisit';
import { useVisitValidationAlerts } from './useVisitValidationAlerts';
import { VisitActionBar, type VisitActionBarProps } from './VisitActionBar';
import { VisitExceptionsSection } from './VisitExceptionsSection';
import { VisitFooter } from './VisitFooter';

const { CONTENT, HEADER, LOCATION_SECTION, NOTES_SECTION } = TestIds.visitDetailTab;

interface Props extends VisitActionBarProps {
  /** The visit that the nurse has opened. After a merge, the form has another one. */
  visitResourceId: string;
  /** From an identity check that has just been done. */
  identityValidation?: IdentityValidation;
  showFieldErrors: boolean;
  ref?: Ref<ScrollableTab>;
}

const VisitHeaderSections = memo(function VisitHeaderSections() {
  const { t } = useTranslation();
  const { text } = useStyles();
  const visit = useFormVisit();
  const showsIdentity = useAppSelector(selectVisitNewValidationFlow);
  const { notes } = visit.patient;
  // The key gives the location section a fresh start when the form goes on with another visit, as
  // after a merge.
  return (
    <>
      {showsIdentity && <SelectedIdentityValidation visit={visit} />}
      <VisitLocation key={visit.resourceId} visit={visit} testID={LOCATION_SECTION + CONTENT} />
      {isNotBlank(notes) && (
        <>
          <SectionHeader testID={NOTES_SECTION + HEADER} label={t('patientDetailScreen.notes')} />
          <Text style={[text.value, styles.notes]}>{notes}</Text>
        </>
      )}
    </>
  );
});

/** A component of its own, so that the state which the hook reads doesn't render the whole tab again. */
const AutomaticTherapeuticRelation = () => {
  // Watched in the form rather than taken from the tab's `visitResourceId`, because after a merge
  // the form holds another visit.
  useVisitAutomaticTherapeuticRelation(useWatch({ name: 'resourceId' }) as string);
  return null;
};

/** Each section reads the form itself, so that a change renders only the sections that it concerns. */
export const VisitTab = ({ visitResourceId, identityValidation, showFieldErrors, ref, ...actions }: Props) => {
  const { t } = useTranslation();
  const { container, flexContainer } = useStyles();
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const { getValues, setValue } = useFormContext();
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);
  // The parent gets this one function, not the scroll view itself. The ref is read at the time of
  // the call, so the empty dependency list is enough.
  useImperativeHandle(ref, () => ({ scrollToTop: () => scrollView.current?.scrollTo({ y: 0 }) }), []);
  const exceptionalEvent = useWatch({ name: 'exceptionalEventType' }) as VisitExceptions;
  const hasException = exceptionalEvent !== VisitExceptions.NONE;
  const [showsExceptions, setShowsExceptions] = useState(hasException);
  // The section stays visible when the nurse clears her choice.
  if (hasException && !showsExceptions) {
    // Set during render, so that the section appears together with the event; the condition is
    // then false, which ends the repetition.
    setShowsExceptions(true);
  }

  const showExceptions = () => {
    setShowsExceptions(true);
    // The section is added at the bottom, which may be out of sight.
    requestAnimationFrame(() => scrollView.current?.scrollToEnd());
  };

  useVisitValidationAlerts();
  // A new check has these outcomes. If the form's day isn't past, it replaces what the form has,
  // and the param is cleared. On an earlier day without its own check, it is taken, but the param
  // stays. On an earlier day with its own check, a chip read is ignored and another kind replaces
  // it.
  useEffect(() => {
    if (identityValidation) {
      // `getValues` reads without subscribing: a later change of the date doesn't run this effect
      // again.
      const { identityValidation: own, date } = getValues() as Visit;
      const isEarlierDay = DateUtil.isDateInPast(date);
      // Today's card proves nothing about the earlier day whose input she keeps, and which has its own check.
      if (!own || !isEarlierDay || !IdentityValidationUtil.isChipRead(identityValidation)) {
        setValue('identityValidation', identityValidation, { shouldDirty: true });
      }
      // Once the cleared param comes back as an undefined prop, the effect runs again and does
      // nothing.
      if (!isEarlierDay) {
        // Used once: the form may soon show another day.
        navigation.setParams({ identityValidation: undefined });
      }
    }
  }, [identityValidation, getValues, setValue, navigation]);
  const [date, status] = useWatch({ name: ['date', 'status'] }) as [string, VisitStatus];
  const userId = useAppSelector(selectUserId);
  // The user is passed as the nurse only while the visit is planned; with another status the store
  // gets undefined.
  const nurse = VisitUtil.isVisitPlanned({ status }) ? userId : undefined;
  // Runs again when the form's date or status changes, so the store follows the day in the form,
  // which may differ from that of the stored visit.
  useEffect(() => {
    dispatch(setOpenDay({ visitResourceId, date, nurse }));
  }, [dispatch, visitResourceId, date, nurse]);

  // The action bar stands outside the scroll view, so it doesn't scroll away. It gets
  // `showExceptions` only while the section is hidden, since after that there is nothing to add.
  return (
    <>
      <FormErrorsProvider scroll={scrollView}>
        {showFieldErrors && (
          <Message type="danger" icon={IconType.ALERT} text={t('visitDetailScreen.invalidErrorMessage')} />
        )}
        <ScrollView
          ref={scrollView}
          style={flexContainer}
          contentContainerStyle={container.column}
          keyboardShouldPersistTaps="handled"
        >
          <VisitHeaderSections />
          <VisitInterventions />
          <VisitLinkedItemsList />
          {showsExceptions && <VisitExceptionsSection />}
          <VisitFooter />
        </ScrollView>
      </FormErrorsProvider>
      <AutomaticTherapeuticRelation />
      <VisitActionBar {...actions} onAddExceptionalEvent={showsExceptions ? undefined : showExceptions} />
    </>
  );
};

const styles = StyleSheet.create({ notes: { padding: LayoutConstants.SPACING.M } });
