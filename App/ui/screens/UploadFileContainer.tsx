/*
 * Lets the nurse compose a document with its files, and then either uploads it or hands it to the
 * `onSave` of the route. The input is spread over two places: `draft` has the type, the
 * intervention and the attachments, while the note lives in a ref. They are merged again wherever
 * the document goes out: when it is kept, uploaded or handed over. Names of attachments, the visit
 * and the list of interventions are derived on each render, so that data which arrives later still
 * reaches the document. The screen closes after saving only if that succeeded.
 */
import { useCallback, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ScreenProps } from '#/core/navigation/routes';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserProfile } from '#/core/user/userSelectors';
import { AttachmentUploadStatus } from '#/data/document/AttachmentUploadStatus';
import { DocumentService } from '#/data/document/DocumentService';
import { keepAttachment } from '#/data/outbox/filesOfChange';
import { trackEventDocumentUpload } from '#/data/document/trackEventDocumentUpload';
import { selectPatientById } from '#/data/patient/patientSelectors';
import { WoundConditionAPI } from '#/data/condition/WoundConditionAPI';
import { DocumentType } from '#/foundation/codes/DocumentType';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage, showErrorResponseMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import { UPLOAD_DOCUMENT_TYPES, type UploadDocumentType } from '#/foundation/records/Document';
import type { Intervention } from '#/foundation/records/Intervention';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { PatientPage } from '#/ui/components/PatientPage';
import { SaveHeader } from '#/ui/components/SaveHeader';
import { useConnection } from '#/ui/components/useConnection';
import { useIsSaving } from '#/ui/components/useIsSaving';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { useLeave } from '#/ui/components/useLeave';
import { replaceSuffix } from '#/ui/documents/toAttachment';
import { canSave, createDraft, getWoundPhotoSuffix, hasChanges, type UploadDraft } from '#/ui/documents/uploadDraft';
import { UploadFile } from '#/ui/documents/UploadFile';
import { useFormGuard } from '#/ui/forms/useFormGuard';
import { usePersistedInput, useRestoredInput } from '#/ui/forms/usePersistedInput';

const { NURSE_OTHER, NURSE_WOUND_EVALUATION } = DocumentType;

/** Returns the wound of the chosen intervention, or undefined until it is loaded. */
const useWoundCondition = (patientResourceId: string, id?: string): WoundCondition | undefined => {
  // Memoized, so that `useFocusedLoad` gets a new function only for another patient or wound. The
  // empty id is there for the type: without an id, the function isn't passed on below.
  const load = useCallback(
    (signal: AbortSignal) => WoundConditionAPI.findById(patientResourceId, id ?? '', signal),
    [patientResourceId, id],
  );
  return useFocusedLoad(id ? load : undefined).data;
};

/** The screen `UPLOAD_FILE`: a document with its files. */
export const UploadFileContainer = ({ route: { params } }: ScreenProps<'UploadFile'>) => {
  const { t } = useTranslation();
  const { doWhenOnline } = useConnection();
  const { patientResourceId, documentType = NURSE_OTHER, allowUploadWoundFile = false, onSave } = params;
  const author = useAppSelector(selectUserProfile)?.practitionerRole;
  const patient = useAppSelector(state => selectPatientById(state, patientResourceId));

  const { visitResourceId } = params;
  // With a visit, the input is kept per visit and document type, otherwise per document type and
  // patient. The type is that of the route, not that of the draft, so choosing another type on
  // this screen doesn't move the kept input to another place.
  const place = visitResourceId
    ? { visitResourceId, form: documentType }
    : { form: `${documentType}.${patientResourceId}` };
  const kept = useRestoredInput<UploadDraft>(place);
  // Only a new document type or intervention replaces the draft. When the visit is reloaded, the note must stay.
  const [draft, setDraft] = useState(() => kept ?? (author && createDraft({ ...params, author }, documentType)));
  // A ref, so that typing re-renders only the field and not the whole screen.
  const note = useRef(draft?.document.note);
  // What the server has created while the files are being sent: if the app is killed then, the next attempt replaces it.
  const createdId = useRef<string>(undefined);
  const isSaving = useIsSaving();
  // The note is checked separately, because typing changes only the ref and `draft.document.note`
  // may be out of date.
  const hasInput = () => draft !== undefined && (isNotBlank(note.current) || hasChanges(draft));
  usePersistedInput(place, async () =>
    draft && hasInput()
      ? {
          ...draft,
          document: {
            ...draft.document,
            note: note.current,
            resourceId: createdId.current ?? draft.document.resourceId,
          },
          attachments: await Promise.all(draft.attachments.map(keepAttachment)),
        }
      : undefined,
  );
  const isWound = draft?.document.type === NURSE_WOUND_EVALUATION;
  // Depends on the intervention in the draft, so choosing another one loads its wound.
  const wound = useWoundCondition(patientResourceId, draft?.intervention?.woundConditionResourceId);

  const leave = useLeave();
  const goBack = useFormGuard(hasInput, leave);
  // Comes after all hooks, because React needs the same hooks in the same order on each render.
  // Below this line, both values are known to exist.
  if (!author || !draft) {
    return null;
  }

  const { intervention } = draft;
  // A suffix from the route wins. Otherwise only a wound evaluation gets one, and it is computed
  // again when the wound has been loaded.
  const attachmentNameSuffix =
    params.attachmentNameSuffix ?? (isWound ? getWoundPhotoSuffix(intervention, patient, wound) : undefined);
  // Derived and not stored in the draft, so that photos which were added before the wound was
  // loaded also get the final suffix.
  const attachments = draft.attachments.map(photo => replaceSuffix(photo, attachmentNameSuffix));
  const interventions = allowUploadWoundFile ? params.interventions?.filter(({ resourceId }) => resourceId) : undefined;
  // A new visit may get its id while this screen is open.
  const document = { ...draft.document, visitResourceId: params.visitResourceId ?? draft.document.visitResourceId };
  const changeNote = (text?: string) => {
    note.current = text;
  };
  // Builds a new draft for another type or intervention and takes the present attachments along.
  // The ref has to follow the note of the new draft, since saving reads the note from there and
  // would otherwise send the former one.
  const replaceDraft = (type: DocumentType, chosen?: Intervention) => {
    const next = createDraft({ ...params, author }, type, chosen, attachments);
    changeNote(next.document.note);
    setDraft(next);
  };

  const woundType: UploadDocumentType = {
    type: NURSE_WOUND_EVALUATION,
    translation: t('uploadFileDocumentType.NURSE_WOUND_EVALUATION'),
    multiple: false,
    noLibrary: true,
  };

  const upload = async (): Promise<boolean> => {
    // The callback receives the id while the upload is still running. The kept draft then carries
    // it as `resourceId`, which a ref can provide without another render.
    const status = await DocumentService.uploadDocument({ ...document, note: note.current }, [...attachments], id => {
      createdId.current = id;
    });
    const hasSucceeded = status === AttachmentUploadStatus.SUCCEEDED;
    trackEventDocumentUpload(hasSucceeded, document.type);
    // A failed upload is a status here and not an exception, so it needs its own message. The
    // message names just the first file, even if there are several.
    if (!hasSucceeded) {
      const message = `${t('errorMessages.visitApi.uploadDocument.message')} (${attachments[0]?.fileName ?? ''})`;
      showErrorMessage({ message });
    }
    return hasSucceeded;
  };
  // An `onSave` that resolves counts as success, whatever it returns. The intervention goes along
  // only for a wound evaluation.
  const handOver = async (): Promise<boolean> => {
    await onSave?.({ ...document, note: note.current }, [...attachments], isWound ? intervention : undefined);
    return true;
  };
  const save = async () => {
    // Both functions are async, so even an error that `onSave` throws at once arrives here as a
    // rejection. The result false keeps the screen open with the input in it.
    const isDone = await (onSave ? handOver() : upload()).catch((failure: unknown) => {
      showErrorResponseMessage(ErrorMessageKey.DEFAULT, failure);
      return false;
    });
    if (isDone) {
      leave();
    }
  };
  const start = () => void whileSaving(save);

  // In the header, only an upload waits for `doWhenOnline`; with `onSave`, saving starts without
  // that check. In `UploadFile`, a changed document of the same type can only differ in its note
  // as far as this screen is concerned, so it updates the ref, while another type replaces the
  // draft.
  return (
    <PatientPage patientResourceId={patientResourceId} onBack={goBack}>
      <SaveHeader
        headerText={t('uploadFileScreen.title')}
        iconSize={LayoutConstants.ICON_SIZE.REGULAR}
        disabled={!canSave(draft, interventions)}
        loading={isSaving}
        onSave={() => (onSave ? start() : doWhenOnline(start))}
      />
      <UploadFile
        document={document}
        documentType={documentType}
        attachments={attachments}
        attachmentNameSuffix={attachmentNameSuffix}
        uploadDocumentTypes={allowUploadWoundFile ? [woundType, ...UPLOAD_DOCUMENT_TYPES()] : undefined}
        interventions={interventions}
        selectedIntervention={intervention}
        place={place}
        onDocumentChanged={changed =>
          changed.type === document.type ? changeNote(changed.note) : replaceDraft(changed.type, intervention)
        }
        onAttachmentsChanged={changed => setDraft({ ...draft, attachments: changed })}
        onSelectedInterventionChange={chosen => replaceDraft(document.type, chosen)}
      />
    </PatientPage>
  );
};
