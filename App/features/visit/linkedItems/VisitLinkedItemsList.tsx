/*
 * Shows the note, the measured values and the files of a visit as one collapsible section. The
 * note and the files come from the visit's form and the values from `VisitContext`. What the nurse
 * has no right to see is taken out first, so that the section disappears when no row would be
 * left. Pressing a row opens the note, the patient's values or the file. Deleting a file only
 * changes the form's documents, after a confirmation.
 */
import { useNavigation } from '@react-navigation/native';
import { memo, useContext, useState } from 'react';
import { useFormContext } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import {
  DELETE_PATIENT_DOCUMENTS,
  DISPLAY_PARAMETERS,
  DISPLAY_PATIENT_DOCUMENTS,
} from '#/core/accessRights/accessRightLists';
import { Screens } from '#/core/navigation/Screens';
import { selectVitalParameterTemplates } from '#/core/referenceData/observationTemplatesSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { DocumentUtil } from '#/data/document/DocumentUtil';
import type { DocumentType } from '#/foundation/codes/DocumentType';
import { showDiscardChangesAlert } from '#/foundation/feedback/alerts';
import type { Attachment, Document } from '#/foundation/records/Document';
import type { Observation } from '#/foundation/records/Observation';
import type { Visit } from '#/foundation/records/Visit';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { isNotBlank } from '#/foundation/util/TextUtil';
import type { TranslationKey } from '#/localisation/i18n';
import { CollapsibleSectionHeader } from '#/ui/components/CollapsibleSectionHeader';
import { useOpenDocument } from '#/ui/documents/useOpenDocument';
import { TestIds } from '#/ui/testIds/TestIds';
import { useAddToVisit } from '#/features/context/useAddToVisit';
import { useHasAccess } from '#/features/context/useHasAccess';
import { VisitContext } from '#/features/context/VisitContext';
import { useFormVisit } from '#/features/visit/useFormVisit';
import { useEditNote } from './useEditNote';
import { VisitLinkedFileRow, VisitLinkedItemRow } from './VisitLinkedItemRow';

const { ADDED_TO_VISIT_SECTION, CONTENT, HEADER } = TestIds.visitDetailTab;
/**
 * Also the start of each row's test id: the first value's ends in `_row_parameter_0`.
 */
const CONTENT_ID = ADDED_TO_VISIT_SECTION + CONTENT;

/**
 * A type without an entry here is shown with the document's own title.
 */
const FILE_TYPES: Partial<Record<DocumentType, TranslationKey>> = {
  NURSE_OTHER: 'uploadFileDocumentType.NURSE_OTHER',
  NURSE_PRESCRIPTION_PHOTO: 'uploadFileDocumentType.NURSE_PRESCRIPTION_PHOTO',
  NURSE_WOUND_EVALUATION: 'uploadFileDocumentType.NURSE_WOUND_EVALUATION',
  NURSE_ANAMNESIS: 'uploadFileDocumentType.NURSE_ANAMNESIS',
};

const ParameterRows = ({ parameters, patientResourceId }: { parameters: Observation[]; patientResourceId: string }) => {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const templates = useAppSelector(selectVitalParameterTemplates);
  // An observation can carry several codes, and one that matches a template is enough. With `||`,
  // an empty short description also falls back to the observation's own text.
  const describe = ({ code, codeText }: Observation) =>
    templates.find(template => code.some(coding => coding.code === template.code))?.shortDescription || codeText;
  // The key is the first id that isn't empty. The index is the last resort, as it shifts when a
  // value is added or removed before it. Each row opens the same overview, which only gets the
  // patient.
  return parameters.map((observation, index) => (
    <VisitLinkedItemRow
      key={observation.resourceId || observation.localId || index}
      testID={`${CONTENT_ID}_row_parameter_${index}`}
      type={t('visitTabScreen.observationTypes.parameter')}
      description={describe(observation)}
      value={ObservationFormatter.format(observation)}
      onPress={() => navigation.navigate(Screens.OBSERVATION_OVERVIEW, { patientResourceId })}
    />
  ));
};

const FileRows = ({ documents, patientResourceId }: { documents: Document[]; patientResourceId: string }) => {
  const { t } = useTranslation();
  const { getValues, setValue } = useFormContext();
  const { openAttachment } = useOpenDocument();
  // Only needed for files that are no longer local, as a local one can be removed without this
  // right.
  const canDelete = useHasAccess(DELETE_PATIENT_DOCUMENTS);
  const addToVisit = useAddToVisit(patientResourceId);

  // The general word for a document comes first, followed by the translated type or, for a type
  // that isn't in `FILE_TYPES`, the title.
  const describeType = ({ type, title }: Document) => {
    const label = FILE_TYPES[type];
    return `${t('visitTabScreen.observationTypes.document')} - ${label ? t(label) : title}`;
  };
  // Concerns one file and not its whole document: the other files of the document keep their rows.
  const remove = (document: Document, attachment: Attachment) =>
    showDiscardChangesAlert({
      title: attachment.fileName,
      message: t('visitTabScreen.deleteDocumentConfirmation'),
      onConfirm: () => {
        // Read again on confirmation, because the form may have changed while the alert was open.
        // Writing back the documents of the last render would undo that change.
        const present = (getValues() as Visit).documents ?? [];
        // Without `shouldDirty`, react-hook-form wouldn't count the field as changed by the user.
        setValue('documents', DocumentUtil.deleteAttachment(present, document, attachment), { shouldDirty: true });
      },
    });

  // Gives one row per file. A document with two files and one with a single file make three rows,
  // and the index in the test id runs on from 0 to 2 across both.
  return documents
    .flatMap(document => document.attachment.map(attachment => ({ document, attachment })))
    .map(({ document, attachment }, index) => (
      <VisitLinkedFileRow
        key={attachment.fileId}
        testID={`${CONTENT_ID}_row_document_${index}`}
        type={describeType(document)}
        description={attachment.fileName || attachment.fileId}
        onPress={() => openAttachment(patientResourceId, attachment, document)}
        onDelete={
          // She can take back what she has just added.
          canDelete || DocumentUtil.isLocalAttachment(attachment)
            ? () => addToVisit(() => remove(document, attachment))
            : undefined
        }
      />
    ));
};

/** What the nurse has added to the visit beside its care acts. */
export const VisitLinkedItemsList = memo(function VisitLinkedItemsList() {
  // The component has no props, so `memo` keeps it from rendering along with its parent. It
  // renders again through the hooks below, which must all stay above the early return.
  const { t } = useTranslation();
  const visit = useFormVisit();
  const canSeeParameters = useHasAccess(DISPLAY_PARAMETERS);
  const canSeeDocuments = useHasAccess(DISPLAY_PATIENT_DOCUMENTS);
  const editNote = useEditNote();
  // Without values in the context, the list is treated as empty.
  const { vitalSignsObservations = [] } = useContext(VisitContext);
  // Starts open. The choice is kept while the section is hidden for lack of content, because the
  // component itself stays mounted.
  const [isExpanded, setIsExpanded] = useState(true);

  // Without the right, the values count as absent, so they can't keep an empty section on the
  // screen.
  const parameters = canSeeParameters ? vitalSignsObservations : [];
  // A document without files gives no row. If it stayed in the list, the header could appear with
  // nothing below it. The comparison is also false when `attachment` is missing.
  const documents = canSeeDocuments ? (visit.documents ?? []).filter(({ attachment }) => attachment?.length > 0) : [];
  const { note } = visit;
  if (!isNotBlank(note) && parameters.length === 0 && documents.length === 0) {
    return null;
  }

  const patientResourceId = visit.patient.resourceId;
  return (
    <>
      <CollapsibleSectionHeader
        testID={ADDED_TO_VISIT_SECTION + HEADER}
        label={t('visitTabScreen.addedToVisit')}
        isExpanded={isExpanded}
        expandOrCollapseHeader={() => setIsExpanded(!isExpanded)}
      />
      {isExpanded && (
        <View testID={CONTENT_ID}>
          {isNotBlank(note) && (
            <VisitLinkedItemRow
              testID={`${CONTENT_ID}_row_note`}
              type={t('visitTabScreen.observationTypes.notes')}
              description={note}
              onPress={editNote}
            />
          )}
          <ParameterRows parameters={parameters} patientResourceId={patientResourceId} />
          <FileRows documents={documents} patientResourceId={patientResourceId} />
        </View>
      )}
    </>
  );
});
