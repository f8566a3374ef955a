import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { isConflictError } from '#/core/http/transportErrors';
import { CarePlanAPI } from '#/data/carePlan/CarePlanAPI';
import type { createRecordAPI } from '#/data/carePlan/createRecordAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { useSaving } from '#/features/carefile/useSaving';
import { keepChanges } from '#/ui/forms/keepChanges';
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

interface CarePlanRecord {
  resourceId?: string;
  /** Absent on a result, which has no version to conflict with. */
  carePlanResourceId?: string;
}

/** The record as it stands in its plan by now. */
const findStored = async (patientResourceId: string, { resourceId, carePlanResourceId = '' }: CarePlanRecord) => {
  const { nurseConditions = [], goals = [] } = await CarePlanAPI.findById(patientResourceId, carePlanResourceId);
  return [...nurseConditions, ...goals].find(record => record.resourceId === resourceId);
};

/** The record in a form of a problem, a goal or a result, and what its page needs to save and delete it. */
export const useCarePlanRecordForm = <Value extends CarePlanRecord>({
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
  const [value, setValue] = useState(() => stored ?? create());
  const [original, setOriginal] = useState<object>(value);
  const { isSaving, save, leave } = useSaving();
  const { isDeleting, askToDelete } = useDeleting();

  /** Puts the nurse's changes into what somebody else has saved meanwhile: the next press saves them. */
  const followRecord = async () => {
    const newer = await findStored(patientResourceId, value);
    if (newer) {
      setOriginal(newer);
      setValue(keepChanges(value, original, newer));
    }
  };

  const send = async () => {
    onSend?.();
    try {
      await api[stored ? 'update' : 'create'](patientResourceId, value);
    } catch (failure) {
      if (stored && isConflictError(failure)) {
        await followRecord().catch(() => undefined);
      }
      throw failure;
    }
  };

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
      hasChanges: !stored || value !== original,
      isSaving: isSaving || isDeleting,
      onLeave: () => leave(),
      onSave: () => save({ answers: value, send, errorKey: ErrorMessageKey.DEFAULT }),
      unavailableOffline: false,
    },
  };
};
