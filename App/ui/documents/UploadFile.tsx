import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';

import type { FormPlace } from '#/data/keptForms/keptFormsSlice';
import { DocumentType } from '#/foundation/codes/DocumentType';
import {
  UPLOAD_DOCUMENT_TYPES,
  type Attachment,
  type Document,
  type UploadDocumentType,
} from '#/foundation/records/Document';
import type { Intervention } from '#/foundation/records/Intervention';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Button } from '#/ui/components/Button';
import { Dropdown } from '#/ui/forms/Dropdown';
import { TextInputField } from '#/ui/forms/TextInputField';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { FileLine } from './FileLine';
import { FilePicker } from './FilePicker';

const { NURSE_ANAMNESIS, NURSE_OTHER, NURSE_PRESCRIPTION_PHOTO, NURSE_WOUND_EVALUATION } = DocumentType;
const { SPACING } = LayoutConstants;
const TYPES_WITH_NOTE: readonly DocumentType[] = [NURSE_PRESCRIPTION_PHOTO, NURSE_OTHER];

interface Props {
  document: Document;
  /** The type that the screen was opened with. */
  documentType?: DocumentType;
  attachments: readonly Attachment[];
  attachmentNameSuffix?: string;
  uploadDocumentTypes?: readonly UploadDocumentType[];
  interventions?: readonly Intervention[];
  selectedIntervention?: Intervention;
  /** The form of the open visit that gets the files. */
  place?: FormPlace;
  onDocumentChanged: (document: Document) => void;
  onAttachmentsChanged: (attachments: Attachment[]) => void;
  onSelectedInterventionChange?: (intervention?: Intervention) => void;
}

interface NoteProps {
  /** The initial text. */
  note?: string;
  onNoteChanged: (note: string) => void;
}

const NoteField = ({ note, onNoteChanged }: NoteProps) => {
  const label = useTranslation().t('uploadFileScreen.note');
  const [text, setText] = useState(note);
  return (
    <TextInputField
      multiline
      numberOfLines={4}
      aria-label={label}
      placeholder={label}
      value={text}
      onChangeText={typed => {
        setText(typed);
        onNoteChanged(typed);
      }}
    />
  );
};

const WoundExplanation = () => {
  const { t } = useTranslation();
  const { text } = useStyles();
  return (
    <View testID={TestIds.uploadFile.WOUND_EXPLANATION} style={styles.explanation}>
      <Text style={text.value}>{t('uploadFileScreen.woundExplanation.line1')}</Text>
      <Text style={text.value}>{t('uploadFileScreen.woundExplanation.line2')}</Text>
      <Text style={text.value}>{t('uploadFileScreen.woundExplanation.line3')}</Text>
    </View>
  );
};

/** The fields and files of a document that is being uploaded. */
export const UploadFile = ({
  document,
  documentType,
  attachments,
  attachmentNameSuffix,
  uploadDocumentTypes = UPLOAD_DOCUMENT_TYPES(),
  interventions = [],
  selectedIntervention,
  place,
  onDocumentChanged,
  onAttachmentsChanged,
  onSelectedInterventionChange,
}: Props) => {
  const { t } = useTranslation();
  const { container, text } = useStyles();
  const [isPickerOpen, setIsPickerOpen] = useState(false);
  const ids = TestIds.uploadFile;
  const isWound = document.type === NURSE_WOUND_EVALUATION;
  const uploadType = uploadDocumentTypes.find(({ type }) => type === document.type);

  return (
    <KeyboardAwareScrollView
      contentContainerStyle={[container.column, styles.content]}
      keyboardShouldPersistTaps="handled"
    >
      {documentType !== NURSE_ANAMNESIS && (
        <Dropdown
          testID={ids.TYPE_DROPDOWN}
          items={uploadDocumentTypes.map(({ type, translation }) => ({ label: translation, value: type }))}
          value={document.type}
          onPress={type => type && onDocumentChanged({ ...document, type })}
        />
      )}
      {TYPES_WITH_NOTE.includes(document.type) && (
        <NoteField
          key={document.type}
          note={document.note}
          onNoteChanged={note => onDocumentChanged({ ...document, note })}
        />
      )}
      {isWound && (
        <Dropdown
          testID={ids.INTERVENTION_DROPDOWN}
          showEmptyLabel
          placeholder="uploadFileScreen.selectIntervention"
          disabled={interventions.length === 0}
          items={interventions.map(({ resourceId, code, woundConditionDescription }) => ({
            label: [code.description, woundConditionDescription].filter(Boolean).join(' - '),
            value: resourceId,
          }))}
          value={selectedIntervention?.resourceId}
          onPress={id => onSelectedInterventionChange?.(interventions.find(({ resourceId }) => resourceId === id))}
        />
      )}
      {isWound && interventions.length === 0 && (
        <Text style={[text.warning, styles.warning]}>{t('uploadFileScreen.noInterventionsForWoundCareWarning')}</Text>
      )}
      {attachments.map(({ fileId, fileName }, index) => (
        <View key={fileId} testID={`${ids.ATTACHMENT_ITEM}_${index}`}>
          <FileLine
            testId={`${ids.ATTACHMENT_ITEM}_${index}_fileLine`}
            name={fileName || fileId}
            onPress={() => onAttachmentsChanged(attachments.filter(other => other.fileId !== fileId))}
          />
        </View>
      ))}
      <Button
        testID={ids.UPLOAD_BUTTON}
        title={t('uploadFileScreen.button')}
        iconRight={IconType.ATTACHMENT}
        onPress={() => setIsPickerOpen(true)}
      />
      <FilePicker
        isVisible={isPickerOpen}
        multiple={uploadType?.multiple}
        restrictLibrary={uploadType?.noLibrary}
        alreadyPresentAttachments={attachments}
        attachmentNameSuffix={attachmentNameSuffix}
        place={place}
        onClose={() => setIsPickerOpen(false)}
        onFilesSelected={files => onAttachmentsChanged([...attachments, ...files])}
      />
      {isWound && <WoundExplanation />}
    </KeyboardAwareScrollView>
  );
};

const styles = StyleSheet.create({
  content: { padding: SPACING.M },
  warning: { fontWeight: 'bold' },
  explanation: { gap: SPACING.S },
});
