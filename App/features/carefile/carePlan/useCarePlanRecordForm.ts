import { useTranslation } from 'react-i18next';

import type { createRecordAPI } from '#/data/carePlan/createRecordAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { useLeave } from '#/ui/components/useLeave';
import { logFailure } from '#/ui/forms/logFailure';
import { useSaving } from '#/ui/forms/useSaving';
import { useStoredRecord } from '#/ui/forms/useStoredRecord';
import { useDeleting } from './useDeleting';

interface RecordForm<Value extends object> {
  patientResourceId: string;
  carePlanId: string;
  /** To which a new record is added: the plan, or one of its records. */
  parentId?: string;
  api: ReturnType<typeof createRecordAPI<Value>>;
  /** The record to change; without it a new one is created. */
  stored?: Value;
  create: () => Value;
  /** The prefix of the translation keys. */
  texts: 'problemFormScreen' | 'goalFormScreen' | 'resultFormScreen';
  /** Called just before the record is sent. */
  onSend?: () => void;
  onDelete: () => void;
  /** How many screens close when the record is added or deleted: the form, and those below it that can't show that. */
  screenCount: number;
}

interface CarePlanRecord {
  resourceId?: string;
  version?: number;
}

/** The state and the actions of a form for a problem, a goal or a result. */
export const useCarePlanRecordForm = <Value extends CarePlanRecord>({
  patientResourceId,
  carePlanId,
  parentId = carePlanId,
  api,
  stored,
  create,
  texts,
  onSend,
  onDelete,
  screenCount,
}: RecordForm<Value>) => {
  const { t } = useTranslation();
  const { value, original, change, update, remove } = useStoredRecord({
    place: { form: stored?.resourceId ?? `${texts}.${parentId}` },
    open: () => stored ?? create(),
    readAgain: ({ resourceId }) => api.findById(patientResourceId, carePlanId, resourceId),
    isSameVersion: (one, other) => one.version === other.version,
  });
  const leave = useLeave();
  // After a change, only the form closes.
  const { save } = useSaving(() => {
    if (!stored) {
      leave(screenCount);
    }
  });
  const askToDelete = useDeleting();

  const send = () => {
    onSend?.();
    const saved = stored
      ? update(() => api.update(patientResourceId, carePlanId, value))
      : api.create(patientResourceId, carePlanId, value);
    return logFailure(saved, `[useCarePlanRecordForm] ${texts}: not saved`);
  };

  return {
    value,
    change,
    remove: () =>
      askToDelete({
        title: t(`${texts}.deleteWarningTitle`),
        message: t(`${texts}.deleteWarningMessage`),
        remove: () => {
          onDelete();
          return remove(() => api.delete(patientResourceId, value.resourceId ?? ''));
        },
        onDeleted: () => leave(screenCount),
      }),
    /** The props of `QuestionnairePage`. */
    page: {
      patientResourceId,
      title: t(`${texts}.title`),
      hasChanges: !stored || value !== original,
      onLeave: () => leave(),
      onSave: () => save({ answers: value, send, errorKey: ErrorMessageKey.DEFAULT }),
      unavailableOffline: false,
    },
  };
};
