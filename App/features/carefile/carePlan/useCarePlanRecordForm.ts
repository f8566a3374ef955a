import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { createRecordAPI } from '#/data/carePlan/createRecordAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { useSaving } from '#/features/carefile/useSaving';
import { useDeleting } from './useDeleting';

interface RecordForm<Value extends object> {
  patientResourceId: string;
  api: ReturnType<typeof createRecordAPI<Value>>;
  /** The record to change; without it a new one is made. */
  stored?: Value;
  create: () => Value;
  /** Where the texts of the question before deleting stand. */
  texts: 'problemFormScreen' | 'goalFormScreen' | 'resultFormScreen';
  /** Just before the record is sent. */
  onSend?: () => void;
  onDelete: () => void;
  /** How many screens show a stored record, with the form on top: they close when it is deleted. */
  screenCount: number;
}

/** The record in a form of a problem, a goal or a result, and what its page needs to save and delete it. */
export const useCarePlanRecordForm = <Value extends { resourceId?: string }>({
  patientResourceId,
  api,
  stored,
  create,
  texts,
  onSend,
  onDelete,
  screenCount,
}: RecordForm<Value>) => {
  const { t } = useTranslation();
  const [initial] = useState(() => stored ?? create());
  const [value, setValue] = useState(initial);
  const { isSaving, save, leave } = useSaving();
  const { isDeleting, askToDelete } = useDeleting();

  const submit = () =>
    save({
      answers: value,
      send: () => {
        onSend?.();
        return api[stored ? 'update' : 'create'](patientResourceId, value);
      },
      errorKey: ErrorMessageKey.DEFAULT,
    });

  return {
    value,
    change: (fields: Partial<Value>) => setValue(present => ({ ...present, ...fields })),
    remove: () =>
      askToDelete({
        title: t(`${texts}.deleteWarningTitle`),
        message: t(`${texts}.deleteWarningMessage`),
        remove: () => {
          onDelete();
          return api.delete(patientResourceId, value.resourceId ?? '');
        },
        onDeleted: () => leave(screenCount),
      }),
    /** For its `QuestionnairePage`. */
    page: {
      patientResourceId,
      title: t(`${texts}.title`),
      hasChanges: !stored || value !== initial,
      isSaving: isSaving || isDeleting,
      onLeave: () => leave(),
      onSave: submit,
      unavailableOffline: false,
    },
  };
};
