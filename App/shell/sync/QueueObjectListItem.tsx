import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { Config } from '#/core/config/Config';
import type { TransportError } from '#/core/http/transportErrors';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { kindOf } from '#/data/outbox/changeKinds';
import { findNameOfChange } from '#/data/outbox/findNameOfChange';
import type { QueueObject } from '#/data/outbox/queueObject';
import { selectPatients } from '#/data/patient/patientSelectors';
import { openVisit } from '#/data/workList/openVisit';
import { selectVisit } from '#/data/workList/workListSelectors';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { ChangeRow } from './ChangeRow';
import { listInput } from './listInput';

interface Props {
  queueObject: QueueObject;
  /** Why the server refused it. */
  errorResponse?: TransportError;
  onDelete?: () => void;
}

/** Only answers with a `uniqueId` have a message from our server; other messages come from a library. */
const formatError = ({ message, uniqueId, status }: TransportError): string =>
  uniqueId ? `${message || getErrorMessage()} (${uniqueId})` : status ? `${getErrorMessage()} (${status})` : message;

export const QueueObjectListItem = ({ queueObject, errorResponse, onDelete }: Props) => {
  const { t } = useTranslation();
  const patients = useAppSelector(selectPatients);
  const name = useMemo(() => findNameOfChange(queueObject, patients), [queueObject, patients]);
  const { getState } = useAppStore();
  const isInDraft = useAppSelector(
    ({ visit }) => visit.drafts[queueObject.resourceId ?? '']?.refusedIn === queueObject.id,
  );
  const visit = useAppSelector(state => selectVisit(state, { visitResourceId: queueObject.resourceId }));
  const fileName = queueObject.file?.fileName;
  return (
    <ChangeRow
      title={t(fileName ? 'syncScreen.sendFile' : kindOf(queueObject).describe)}
      name={[name, fileName].filter(Boolean).join(', ')}
      error={errorResponse && formatError(errorResponse)}
      input={errorResponse && listInput(queueObject, getState()).join('\n')}
      onOpen={visit && isInDraft ? () => openVisit(visit) : undefined}
      onDelete={Config.ENABLE_SYNC ? onDelete : undefined}
    />
  );
};
