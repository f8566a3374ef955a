/*
 * Shows a patient's record as a section list below an info card, with a floating button for
 * creating things. The rights in PatientContext decide which sections and which button actions
 * remain, both filtered through AccessRightUtil.hasAccessList. Navigation and tracking stay with
 * the parent, which passes in callbacks and the element for the addresses. In return, the parent
 * gets a handle through `ref` to move the list. The filtered `sections` array is both what the
 * list draws and what the scroll functions search, so the two must not drift apart.
 */
import { useContext, useImperativeHandle, useRef, type ReactElement, type Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { SectionList, View } from 'react-native';

import type { AccessRight } from '#/core/accessRights/AccessRight';
import { AccessRightUtil, type RestrictedItem } from '#/core/accessRights/AccessRightUtil';
import {
  CREATE_CARE_TEAM_MEMBER,
  CREATE_PATIENT_NOTES,
  CREATE_RELATED_PERSONS,
  CREATE_VISIT,
  DISPLAY_ADDRESSES,
  DISPLAY_CARE_TEAM_MEMBER,
  DISPLAY_RELATED_PERSONS,
  UPDATE_PATIENT,
} from '#/core/accessRights/accessRightLists';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { PatientContext } from '#/features/context/PatientContext';
import { FloatingActionButton } from '#/ui/components/FloatingActionButton';
import { FloatingButtonSpace } from '#/ui/components/FloatingButtonSpace';
import type { FloatingAction } from '#/ui/components/FloatingActionButtonItem';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { useFabPadding } from '#/ui/styles/useFabPadding';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ContactPersonOverviewContainer } from './contacts/ContactPersonOverviewContainer';
import { PatientDetailInfoCard, type PatientDetailInfoCardProps } from './PatientDetailInfoCard';
import { PhoneDetailInfoLine } from './PhoneDetailInfoLine';
import type { ScrollableTab } from './ScrollableTab';
import { ValueAndAction } from './ValueAndAction';

/**
 * Lets the parent answer a shortcut, such as a press on the phone or contacts button, by moving
 * this list instead of opening another screen.
 */
export interface PatientDetailHandle extends ScrollableTab {
  scrollToPhone: () => void;
  scrollToContacts: () => void;
}

/**
 * Extends the card's props because the whole props object is spread into PatientDetailInfoCard, so
 * whatever the card needs has to be supplied here.
 */
interface Props extends PatientDetailInfoCardProps {
  /** The care addresses. */
  locations: ReactElement;
  /**
   * Gets the notes exactly as stored on the patient, so undefined when there are none.
   */
  onNotesPressed: (notes?: string) => void;
  /**
   * Handed to the floating button itself, apart from the `onPress` of the individual actions.
   */
  onPressFab: () => void;
  /** Without its callback, an action is hidden. */
  onPressFile?: () => void;
  onPressContactPerson?: () => void;
  onPressNewVisit?: () => void;
  ref?: Ref<PatientDetailHandle>;
}

/**
 * `name` does triple duty as the list key, the section's single data item and the scroll target,
 * so no two sections may share one.
 */
interface Section {
  name: 'notes' | 'addresses' | 'phone' | 'relatedPersons' | 'careTeam';
  title: string;
  testID?: string;
  /**
   * Sections without a list, such as notes and phone, are passed to the rights check with an empty
   * one.
   */
  checkList?: readonly AccessRight[];
  content: ReactElement;
}

/**
 * An action must pass two tests: the parent supplied a callback, and the rights allow it. A right
 * alone is not enough, since there would be nothing to run on a press.
 */
const useActions = ({ onPressFile, onPressContactPerson, onPressNewVisit }: Props) => {
  const { t } = useTranslation();
  const { accessRights } = useContext(PatientContext);
  // The contact person entry merges two lists of rights and uses 'OR', because that one action
  // serves both private contacts and care team members.
  const entries: RestrictedItem<FloatingAction>[] = [
    {
      item: { icon: IconType.FILE, title: t('patientDetailScreen.patientNote'), onPress: onPressFile },
      checkList: CREATE_PATIENT_NOTES,
    },
    {
      item: { icon: IconType.PERSON, title: t('patientDetailScreen.contactPerson'), onPress: onPressContactPerson },
      checkList: [...CREATE_RELATED_PERSONS, ...CREATE_CARE_TEAM_MEMBER],
      operation: 'OR',
    },
    {
      item: { icon: IconType.ADD, title: t('patientDetailScreen.newVisit'), onPress: onPressNewVisit },
      checkList: CREATE_VISIT,
    },
  ];
  // Entries without a callback drop out first. With only `onPressFile` undefined, two entries go
  // on to the rights check; an empty result later hides the button and its padding.
  return AccessRightUtil.hasAccessList(
    entries.filter(({ item }) => item.onPress),
    accessRights,
  );
};

/** A patient's own data: a card, and sections with sticky headers. */
export const PatientDetailView = (props: Props) => {
  const { patient, locations, onNotesPressed, onPressFab, ref } = props;
  const { t } = useTranslation();
  const colors = useColors();
  const { container, flexContainer } = useStyles();
  const fabPadding = useFabPadding();
  const { accessRights } = useContext(PatientContext);
  const actions = useActions(props);
  // Controls only the pencil next to the notes. Without an icon, ValueAndAction draws a plain row
  // that can't be pressed, so the notes stay readable but the editor can't be opened from here.
  const canEdit = AccessRightUtil.hasAccess(accessRights, UPDATE_PATIENT);
  const { NOTES_SECTION, HEADER, CONTENT } = TestIds.patientDetailInfo;

  // The order of this array is the order on the screen.
  const all: Section[] = [
    {
      name: 'notes',
      title: t('patientDetailScreen.notes'),
      testID: `${NOTES_SECTION}${HEADER}`,
      content: (
        <ValueAndAction
          testID={`${NOTES_SECTION}${CONTENT}`}
          value={patient.notes}
          icon={canEdit ? IconType.PENCIL : undefined}
          action={() => onNotesPressed(patient.notes)}
        />
      ),
    },
    {
      name: 'addresses',
      title: t('patientDetailScreen.addressAndContactInfo'),
      checkList: DISPLAY_ADDRESSES,
      content: locations,
    },
    {
      name: 'phone',
      title: t('patientDetailScreen.phone'),
      content: (
        <>
          <PhoneDetailInfoLine
            label={t('patientDetailScreen.telephone')}
            value={patient.telephone}
            showAnonymousCallIcon
            testID="telephone"
          />
          <PhoneDetailInfoLine
            label={t('patientDetailScreen.cellphone')}
            value={patient.cellphone}
            showAnonymousCallIcon
            testID="cellphone"
          />
        </>
      ),
    },
    {
      name: 'relatedPersons',
      title: t('contactsTabScreen.private'),
      checkList: DISPLAY_RELATED_PERSONS,
      content: <ContactPersonOverviewContainer patientResourceId={patient.resourceId} kind="relatedPersons" />,
    },
    {
      name: 'careTeam',
      title: t('contactsTabScreen.careTeam'),
      checkList: DISPLAY_CARE_TEAM_MEMBER,
      content: <ContactPersonOverviewContainer patientResourceId={patient.resourceId} kind="careTeamMembers" />,
    },
  ];
  // Hidden sections shift the ones after them. With all five present 'phone' has index 2; without
  // 'addresses' it has index 1. Positions must therefore be looked up in this array, never in
  // `all`.
  const sections = AccessRightUtil.hasAccessList(
    all.map(section => ({ item: section, checkList: section.checkList ?? [] })),
    accessRights,
  );

  const list = useRef<SectionList<string, Section>>(null);
  // Uses the raw scroll offset because the card is the list's header and belongs to no section. It
  // is also the list's fallback when an index can't be scrolled to.
  const scrollToTop = () => list.current?.getScrollResponder()?.scrollTo({ y: 0 });
  // Searches by name at the time of the call, so the index fits the sections that the rights leave
  // over.
  const scrollTo = (target: Section['name']) =>
    list.current?.scrollToLocation({
      sectionIndex: sections.findIndex(({ name }) => name === target),
      // Item 0 is the header, which can't be scrolled to in a browser while it is sticky.
      itemIndex: 1,
    });
  // Has no dependency array on purpose: the handle is renewed on each render, so its functions use
  // the current `sections`. With an empty array they would keep searching the sections of the
  // first render.
  useImperativeHandle(ref, () => ({
    scrollToTop,
    scrollToPhone: () => scrollTo('phone'),
    // The care team comes directly after the private contacts in the list.
    scrollToContacts: () => scrollTo('relatedPersons'),
  }));

  return (
    <View style={flexContainer}>
      <SectionList<string, Section>
        ref={list}
        // One item per section, whose content renders its own rows.
        sections={sections.map(section => ({ ...section, data: [section.name] }))}
        keyExtractor={name => name}
        stickySectionHeadersEnabled
        style={{ backgroundColor: colors.background }}
        contentContainerStyle={[container.column, actions.length > 0 && fabPadding]}
        ListHeaderComponent={<PatientDetailInfoCard {...props} />}
        renderSectionHeader={({ section }) => <SectionHeader testID={section.testID} label={section.title} />}
        renderItem={({ section }) => section.content}
        onScrollToIndexFailed={scrollToTop}
      />
      {actions.length > 0 && (
        <>
          <FloatingButtonSpace />
          <FloatingActionButton actions={actions} onPress={onPressFab} buttonColor={Colors.blue500} />
        </>
      )}
    </View>
  );
};
