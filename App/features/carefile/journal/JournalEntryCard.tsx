/*
 * Shows one journal entry as a card with a date, an executor and the entries nested in it. The
 * nested entries are first split into executed acts, acts not executed and items for the file, and
 * each group gets its own section. The section for acts not executed is left out when empty, while
 * the other two show a replacement line. The file section chooses its content by a fixed order of
 * cases.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Screens } from '#/core/navigation/Screens';
import { mapToColor } from '#/foundation/codes/AvatarColor';
import { ConditionType } from '#/foundation/codes/ConditionType';
import { JournalEntryType } from '#/foundation/codes/JournalEntryType';
import type { JournalEntry } from '#/foundation/records/JournalEntry';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import type { TranslationKey } from '#/localisation/i18n';
import { Avatar } from '#/ui/components/Avatar';
import { Card } from '#/ui/components/Card';
import { CardHeader } from '#/ui/components/CardHeader';
import { CardItem } from '#/ui/components/CardItem';
import { CardSubHeader } from '#/ui/components/CardSubHeader';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { JournalEntryLines, LabelledLine, TitleLine } from './JournalEntryLines';

const { EMPTY_VALUE, SPACING } = LayoutConstants;
const { CONDITION, DOCUMENT, ENCOUNTER, OBSERVATION, PROCEDURE } = JournalEntryType;

interface Props {
  /** A top-level entry, not one nested in another. */
  journalEntry: JournalEntry;
  patientId: string;
}

/**
 * These types go to the file section of the card; procedures are handled apart, by their status.
 */
const isFileItem = ({ type }: JournalEntry) => type === OBSERVATION || type === DOCUMENT || type === CONDITION;

/**
 * Acts are taken from the first level only, file items from the first and second. A procedure
 * without a status counts as executed, and one with a status other than "completed" or "not-done"
 * appears in neither list. For example, a procedure without status, a "not-done" procedure and an
 * observation that holds a document give one executed act, one not executed, and two file items:
 * the observation, then the document.
 */
const sortEntries = (journalEntries: JournalEntry[] = []) => {
  const acts = journalEntries.filter(({ type }) => type === PROCEDURE);
  return {
    executed: acts.filter(({ typeProperties }) => (typeProperties?.status ?? 'completed') === 'completed'),
    notExecuted: acts.filter(({ typeProperties }) => typeProperties?.status === 'not-done'),
    fileItems: [...journalEntries, ...journalEntries.flatMap(entry => entry.journalEntries ?? [])].filter(isFileItem),
  };
};

/**
 * Partial on purpose for the lookup: a condition type without a label here gets the general
 * condition label.
 */
const CONDITION_LABELS: Partial<Record<ConditionType, TranslationKey>> = {
  [ConditionType.MEDICAL]: 'journalOverviewScreen.medicalCondition',
  [ConditionType.NURSE]: 'journalOverviewScreen.nurseCondition',
};

/** The reason of a cancellation, else what was recorded, else the entry's own title. */
const FileLines = ({ journalEntry, fileItems, patientId }: Props & { fileItems: JournalEntry[] }) => {
  const { t } = useTranslation();
  const { type, title, typeProperties = {} } = journalEntry;
  // Comes before the check for file items, so a cancelled encounter shows its reason even when
  // something was recorded in it.
  if (type === ENCOUNTER && typeProperties.status === 'cancelled') {
    // The free text goes first, then the display of the first code. An empty text also falls
    // through to the code, which "??" would not do.
    const reason = typeProperties.statusReasonCodeText || typeProperties.statusReasonCodes?.[0]?.display || '';
    return <LabelledLine label={t('journalOverviewScreen.cancellationReason')} text={reason} />;
  }
  // From here on the entry's own title is only used when no nested item can be shown.
  if (fileItems.length > 0) {
    return <JournalEntryLines journalEntries={fileItems} patientId={patientId} />;
  }
  if (type === CONDITION) {
    // A missing condition type gives undefined here, and the general label is used on the next
    // line.
    const label = typeProperties.conditionType && CONDITION_LABELS[typeProperties.conditionType];
    return <LabelledLine label={t(label ?? 'journalOverviewScreen.condition')} text={title} />;
  }
  return <TitleLine title={title} />;
};

/**
 * Shows the trigram of whoever carried out the entry, or nothing without an executor. The avatar
 * can only be pressed if the colleague's screen can be opened.
 */
const Executor = ({ executor, patientId }: Pick<Props, 'patientId'> & Pick<JournalEntry, 'executor'>) => {
  const { avatar } = useStyles();
  // Has to stay above the early return, since hooks must run in the same order at each render. The
  // result may be undefined, and the avatar then gets no onPress.
  const openColleague = useCanOpen()(Screens.COLLEAGUE_DETAILS);
  if (!executor) {
    return null;
  }
  const { resourceId, practitioner } = executor;
  return (
    <Avatar
      type="trigram"
      avatar={practitioner.trigram}
      backgroundColor={mapToColor(practitioner.avatarColor)}
      containerStyle={avatar.extraSmall}
      textStyle={styles.trigram}
      onPress={openColleague && (() => openColleague({ patientId, colleagueId: resourceId }))}
    />
  );
};

/** One contact with the patient: when and by whom, what was done, and what was recorded. */
export const JournalEntryCard = memo(function JournalEntryCard({ journalEntry, patientId }: Props) {
  const { t } = useTranslation();
  const { id, actionDate, executor } = journalEntry;
  // Sorted again at each render. The memo around the card skips this as long as the journalEntry
  // object and the patient id stay the same, so a changed entry must arrive as a new object.
  const { executed, notExecuted, fileItems } = sortEntries(journalEntry.journalEntries);
  const ids = TestIds.journalEntryCard;

  return (
    <Card testID={`${ids.CARD}_${id}`} style={styles.card}>
      <View style={styles.head}>
        <CardHeader testID={ids.DATE}>
          {actionDate ? DateFormatter.formatToReadableDateTime(DateUtil.newDate(actionDate)) : EMPTY_VALUE}
        </CardHeader>
        <Executor executor={executor} patientId={patientId} />
      </View>
      <CardSubHeader>{t('journalOverviewScreen.executedInterventions')}</CardSubHeader>
      {executed.length > 0 ? (
        <JournalEntryLines journalEntries={executed} patientId={patientId} />
      ) : (
        <CardItem>{t('journalOverviewScreen.noExecutedInterventions')}</CardItem>
      )}
      {notExecuted.length > 0 && (
        <>
          <CardSubHeader>{t('journalOverviewScreen.notExecutedInterventions')}</CardSubHeader>
          <JournalEntryLines journalEntries={notExecuted} patientId={patientId} />
        </>
      )}
      <CardSubHeader>{t('journalOverviewScreen.file')}</CardSubHeader>
      <FileLines journalEntry={journalEntry} fileItems={fileItems} patientId={patientId} />
    </Card>
  );
});

/**
 * Vertical margins add up in React Native, so half the spacing above and below gives two
 * neighbouring cards one full SPACING.S between them.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: SPACING.M, marginVertical: SPACING.S / 2 },
  head: { flexDirection: 'row', alignItems: 'center', gap: SPACING.S },
  trigram: { ...Typography.fontStyleSmall, fontWeight: 'bold' },
});
