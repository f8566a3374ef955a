/*
 * Turns a queued or refused change into the texts and callbacks of a `ChangeRow`. The kind of the
 * change, found with `kindOf`, supplies its title and the lines of input, while the store supplies
 * the patient's name and the visit that can be opened. An `errorResponse` marks the change as
 * refused; without one it is still waiting.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { Config } from '#/core/config/Config';
import type { TransportError } from '#/core/http/transportErrors';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { isChangeOf, kindOf } from '#/data/outbox/changeKinds';
import { findNameOfChange } from '#/data/outbox/findNameOfChange';
import type { FailedQueueEntry, QueueObject } from '#/data/outbox/queueObject';
import { selectPatients } from '#/data/patient/patientSelectors';
import { openVisit } from '#/data/workList/openVisit';
import { selectVisit } from '#/data/workList/workListSelectors';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { ActionResourceUtil } from '#/foundation/util/ActionResourceUtil';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { ChangeRow } from './ChangeRow';

/**
 * Both are absent for a waiting change, which is passed in without a failed entry around it.
 */
interface Props extends Partial<Pick<FailedQueueEntry, 'errorResponse' | 'entered'>> {
  queueObject: QueueObject;
  onDelete?: () => void;
}

/** Only answers with a `uniqueId` have a message from our server; other messages come from a library. */
const formatError = ({ message, uniqueId, status }: TransportError): string =>
  uniqueId ? `${message || getErrorMessage()} (${uniqueId})` : status ? `${getErrorMessage()} (${status})` : message;

export const QueueObjectListItem = ({ queueObject, errorResponse, entered, onDelete }: Props) => {
  const { t } = useTranslation();
  const patients = useAppSelector(selectPatients);
  // Looked up again only when the change or the patients differ, not at each drawing of the list.
  const name = useMemo(() => findNameOfChange(queueObject, patients), [queueObject, patients]);
  // The state is read while drawing, without a subscription: `describeInput` gets the whole of it,
  // and subscribing to that would redraw the row at any change in the store.
  const { getState } = useAppStore();
  // Without `entered` there is no id to look up, as for waiting changes.
  const visit = useAppSelector(state => selectVisit(state, { visitResourceId: entered?.resourceId }));
  const fileName = queueObject.file?.fileName;
  // The first of these records that exists supplies the date, even if that is empty. Without a
  // date, and for other kinds, the time of the change is shown instead.
  const day = isChangeOf('visit', queueObject)
    ? (entered ?? queueObject.originally ?? queueObject.request.body)?.date
    : undefined;
  // A refused file shows its name and error but no lines of input.
  const isRefused = errorResponse && !queueObject.file;
  // A cancelled one can be planned again there.
  const canOpen = visit && !ActionResourceUtil.isActionDisallowed(visit, 'VISIT_UPDATE');
  return (
    <ChangeRow
      title={t(fileName ? 'syncScreen.sendFile' : kindOf(queueObject).describe)}
      name={[name, DateFormatter.formatToReadableDay(day ?? queueObject.timestamp), fileName]
        .filter(Boolean)
        .join(', ')}
      error={errorResponse && formatError(errorResponse)}
      input={isRefused ? kindOf(queueObject).describeInput(queueObject, getState(), entered).join('\n') : undefined}
      onOpen={canOpen ? () => openVisit(visit) : undefined}
      onDelete={errorResponse || Config.ENABLE_SYNC ? onDelete : undefined}
    />
  );
};
