/*
 * Shows one document as a card: date and author on top, its facts below, then a sideways strip of
 * file previews. The actions that document and user allow are gathered first, and that list steers
 * the rest: when it is empty, the card has no press handler, no options icon and no sheet.
 * Pressing the card or the icon stores the document's id, and the sheet shows while that id
 * matches the document on display. Choosing an action hands the document to a callback of the
 * parent, which does the actual work.
 */
import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { DELETE_PATIENT_DOCUMENTS } from '#/core/accessRights/accessRightLists';
import { mapToColor } from '#/foundation/codes/AvatarColor';
import { DocumentDirection } from '#/foundation/codes/DocumentDirection';
import { HUB_DOCUMENT_TYPES } from '#/foundation/codes/DocumentType';
import type { Document } from '#/foundation/records/Document';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { useHasAccess } from '#/features/context/useHasAccess';
import { ActionSheet, type SheetAction } from '#/ui/components/ActionSheet';
import { Avatar } from '#/ui/components/Avatar';
import { Card } from '#/ui/components/Card';
import { CardHeader } from '#/ui/components/CardHeader';
import { CardItem } from '#/ui/components/CardItem';
import { CardSubHeader } from '#/ui/components/CardSubHeader';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { growWithText } from '#/ui/styles/growWithText';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { AttachmentPreview } from './AttachmentPreview';

const { EMPTY_VALUE, SPACING } = LayoutConstants;

interface Props {
  testID: string;
  document: Document;
  /**
   * Both callbacks get the whole document, not just its id. The card calls them straight from the
   * sheet and doesn't ask for confirmation itself.
   */
  onPublishToHub: (document: Document) => void;
  onDelete: (document: Document) => void;
}

/** The actions that the nurse may perform on the document. */
const useOptions = ({ testID, document, onPublishToHub, onDelete }: Props): SheetAction[] => {
  const { t } = useTranslation();
  // Read before the conditions below, because React needs its hooks to run in the same order on
  // every render.
  const canDelete = useHasAccess(DELETE_PATIENT_DOCUMENTS);
  const options: SheetAction[] = [];
  // The document's type alone decides here; unlike deletion, no access right is checked in this
  // component.
  if (HUB_DOCUMENT_TYPES.includes(document.type)) {
    options.push({
      testID: `${testID}_actions_sendToHub`,
      label: t('documentOverviewScreen.sendToHub.button'),
      icon: IconType.SHARE,
      onPress: () => onPublishToHub(document),
    });
  }
  // Both must hold: the document's own flag and the user's right. A deletable document viewed
  // without the right gets no delete entry, and if its type isn't in the hub list either, the
  // result is an empty array.
  if (document.deletable && canDelete) {
    options.push({
      testID: `${testID}_actions_delete`,
      label: t('documentOverviewScreen.delete.button'),
      icon: IconType.DELETE,
      onPress: () => onDelete(document),
    });
  }
  // Sharing comes before deletion when both apply. The array is built anew on each render, so its
  // labels and handlers belong to the document currently shown, even after the card was recycled.
  return options;
};

// Memoised: these two don't render again when the list loads another page.
const Facts = memo(function Facts({ testID, document }: Pick<Props, 'testID' | 'document'>) {
  const { t } = useTranslation();
  // The default replaces only an undefined direction; null would pass through and end up in the
  // translation key.
  const { type, direction = DocumentDirection.UNKNOWN, source, note } = document;
  const ids = TestIds.documentDetails;
  return (
    <>
      <CardSubHeader>{t('documentOverviewScreen.type.label')}</CardSubHeader>
      <CardItem testID={`${testID}_${ids.TYPE}`}>{t(`documentOverviewScreen.type.${type}`)}</CardItem>
      <View style={styles.pair}>
        <View style={styles.half}>
          <CardSubHeader style={styles.lowerLabel}>{t('documentOverviewScreen.direction.label')}</CardSubHeader>
          <CardItem testID={`${testID}_${ids.DIRECTION}`}>
            {t(`documentOverviewScreen.direction.${direction}`)}
          </CardItem>
        </View>
        <View style={styles.half}>
          <CardSubHeader style={styles.lowerLabel}>{t('documentOverviewScreen.source.label')}</CardSubHeader>
          <CardItem testID={`${testID}_${ids.SOURCE}`}>{t(`documentOverviewScreen.source.${source}`)}</CardItem>
        </View>
      </View>
      {isNotBlank(note) && (
        <>
          <CardSubHeader style={styles.lowerLabel}>{t('uploadFileScreen.note')}</CardSubHeader>
          <CardItem>{note}</CardItem>
        </>
      )}
    </>
  );
});

/**
 * Lists the document's own files first, then those of its nested documents, one level deep. With
 * two files of its own and two nested documents holding one each, the strip shows four previews in
 * that order. Each preview receives the document that owns the file, not always the outer one,
 * because the download needs the owner's ids. The memo compares props by reference, so a changed
 * document must arrive as a new object to be drawn again.
 */
const Previews = memo(({ testID, document }: Pick<Props, 'testID' | 'document'>) => (
  <ScrollView
    // The list recycles its cards: a new key scrolls back to the first file.
    key={document.resourceId}
    horizontal
    showsHorizontalScrollIndicator={false}
    contentContainerStyle={styles.previews}
  >
    {[document, ...(document.documents ?? [])].flatMap(owner =>
      owner.attachment.map(attachment => (
        <AttachmentPreview
          // File ids may be unique only within their document.
          key={`${owner.resourceId}/${attachment.fileId}`}
          testID={`${testID}photoAvatar`}
          document={owner}
          attachment={attachment}
          style={styles.preview}
        />
      )),
    )}
  </ScrollView>
));

/** The card of one document with its files and actions. */
export const DocumentDetails = (props: Props) => {
  const { testID, document } = props;
  const { t } = useTranslation();
  const colors = useColors();
  const { avatar } = useStyles();
  // Takes the full props, since the actions need the callbacks as well as the document.
  const options = useOptions(props);
  // An id instead of a boolean: the list may recycle the card for another document while the sheet is open.
  const [openSheetId, setOpenSheetId] = useState<string>();
  // Undefined rather than an empty handler when there are no actions: the same value switches off
  // the card's press, the icon and the sheet. If the last action disappears while the sheet is
  // open, the sheet goes too.
  const openSheet = options.length > 0 ? () => setOpenSheetId(document.resourceId) : undefined;
  const { registrationDate, author } = document;
  // The empty object keeps the destructuring from throwing when the author or practitioner is
  // missing. The trigram is then undefined and the avatar is left out.
  const { trigram, avatarColor } = author?.practitioner ?? {};
  const ids = TestIds.documentDetails;

  return (
    <View style={styles.item}>
      <Card
        testID={testID}
        onPress={openSheet}
        // Not a button for screen readers, which couldn't reach the files inside it. The icon opens the same sheet.
        role={undefined}
        accessible={false}
        focusable={false}
      >
        <View style={styles.head}>
          <CardHeader testID={`${testID}_${ids.DATE}`}>
            {registrationDate
              ? DateFormatter.formatToReadableDateTime(DateUtil.newDate(registrationDate))
              : EMPTY_VALUE}
          </CardHeader>
          {trigram && (
            <Avatar
              type="trigram"
              testID={`${testID}_${ids.TRIGRAM}`}
              avatar={trigram}
              backgroundColor={mapToColor(avatarColor)}
              containerStyle={avatar.extraSmall}
              textStyle={styles.trigram}
            />
          )}
        </View>
        <Facts testID={testID} document={document} />
        <View style={styles.foot}>
          <Previews testID={testID} document={document} />
          {openSheet && (
            <PressableIcon
              icon={IconType.OPTIONS}
              color={colors.secondaryText}
              accessibilityLabel={t('actionsButton')}
              onPress={openSheet}
              style={styles.options}
            />
          )}
        </View>
      </Card>
      {openSheet && openSheetId === document.resourceId && (
        <ActionSheet
          testID={`${testID}_actions`}
          title={t('actions')}
          options={options}
          isVisible
          onClose={() => setOpenSheetId(undefined)}
        />
      )}
    </View>
  );
};

/**
 * Declared after the components that use it, which works because their bodies first run once the
 * whole module has been evaluated. The two halves share their row equally, and the foot aligns its
 * children at the bottom, so the options icon sits level with the lower edge of the previews.
 */
const styles = StyleSheet.create({
  item: { paddingHorizontal: SPACING.M, paddingBottom: SPACING.S },
  head: { flexDirection: 'row', alignItems: 'center', gap: SPACING.S },
  trigram: { ...Typography.fontStyleSmall, fontWeight: 'bold' },
  pair: { flexDirection: 'row', gap: SPACING.S },
  half: { flex: 1 },
  lowerLabel: { marginTop: SPACING.NONE },
  previews: { gap: SPACING.S },
  preview: { width: growWithText(100), height: growWithText(100) },
  foot: { flexDirection: 'row', alignItems: 'flex-end', gap: SPACING.S, paddingTop: SPACING.M },
  options: { transform: [{ rotate: '90deg' }] },
});
