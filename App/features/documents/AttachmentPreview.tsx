import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { DocumentUtil } from '#/data/document/DocumentUtil';
import { downloadAttachment, type DownloadedFile } from '#/data/document/downloadFile';
import type { Attachment, Document } from '#/foundation/records/Document';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from '#/ui/components/Pressable';
import { Spinner } from '#/ui/components/Spinner';
import { useOpenDocument } from '#/ui/documents/useOpenDocument';
import { Icons } from '#/ui/icons/Icons';
import { TestIds } from '#/ui/testIds/TestIds';

const { BORDER_RADIUS, ICON_SIZE, SPACING } = LayoutConstants;

type FileOwner = Pick<Document, 'patientResourceId' | 'resourceId'>;

interface Props {
  testID: string;
  frameTestID?: string;
  attachment: Attachment;
  /** The document that contains the file. */
  document: FileOwner;
  /** The size of the box. */
  style: StyleProp<ViewStyle>;
}

/** Adds zero-width spaces, so that a long name wraps between its parts and not inside a word. */
const makeBreakable = (fileName: string) => fileName.replace(/[_-]+|(?=\.\w+$)/g, '$&\u200B');

/** Downloads the file until the preview unmounts. Each file needs its own `key`, which resets the state. */
const useDownload = ({ patientResourceId, resourceId }: FileOwner, { fileId, fileName }: Attachment) => {
  const [file, setFile] = useState<DownloadedFile>();
  const [isDownloading, setIsDownloading] = useState(true);
  useEffect(() => {
    const request = new AbortController();
    const { signal } = request;
    const download = async () => {
      const downloaded = await downloadAttachment({ patientResourceId, resourceId }, { fileId, fileName }, { signal });
      if (!signal.aborted) {
        setFile(downloaded);
      }
    };
    download()
      // No error message yet: a press on the preview tries again and shows it.
      .catch(() => console.log('[AttachmentPreview] A file could not be read'))
      .finally(() => !signal.aborted && setIsDownloading(false));
    return () => request.abort();
  }, [patientResourceId, resourceId, fileId, fileName]);
  return { file, isDownloading };
};

/** The preview of a file. A press opens it in the phone's own viewer. */
export const AttachmentPreview = ({
  testID,
  attachment,
  frameTestID = `${TestIds.documentDetails.ATTACHMENT}_${attachment.fileId}`,
  document,
  style,
}: Props) => {
  const colors = useColors();
  const { file, isDownloading } = useDownload(document, attachment);
  const { openFile, openDocument, downloadingFileId } = useOpenDocument();
  const [isUnreadable, setIsUnreadable] = useState(false);
  const { fileId, fileName = fileId } = attachment;
  const isBusy = isDownloading || downloadingFileId !== undefined;

  const open = () => {
    MatomoTracker.trackEvent(AnalyticsCategories.DOCUMENT, AnalyticsActions.OPEN_FILE);
    // A file that failed to download is tried again, now with an error message.
    void (file
      ? openFile(file)
      : openDocument(document.patientResourceId, document.resourceId ?? '', fileId, true, fileName));
  };

  const renderFile = () => {
    if (file && !isUnreadable && DocumentUtil.canPreviewAttachment(attachment, file)) {
      return (
        <Image
          testID={testID}
          source={{ uri: file.address }}
          resizeMode="contain"
          onError={() => setIsUnreadable(true)}
          style={styles.image}
        />
      );
    }
    const Icon = /\.pdf$/i.test(fileName) ? Icons.FilePdf : Icons.File;
    return (
      <View style={styles.icon}>
        <Icon width={ICON_SIZE.LARGE} height={ICON_SIZE.LARGE} color={colors.secondaryText} />
        <Text numberOfLines={3} style={[styles.name, { color: colors.text }]}>
          {makeBreakable(fileName)}
        </Text>
      </View>
    );
  };

  return (
    <Pressable
      role="button"
      aria-label={fileName}
      aria-busy={isBusy}
      testID={frameTestID}
      // Not `disabled`, which would leave the press to the card around it.
      onPress={isBusy ? undefined : open}
      style={[styles.box, { backgroundColor: colors.background }, style]}
    >
      {isBusy ? <Spinner size="small" /> : renderFile()}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  box: { borderRadius: BORDER_RADIUS.M, overflow: 'hidden' },
  image: { width: '100%', height: '100%' },
  icon: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: SPACING.XS, padding: SPACING.XXS },
  name: { ...Typography.fontStyleSmall, textAlign: 'center' },
});
