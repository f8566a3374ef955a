import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { isConflictError } from '#/core/http/transportErrors';
import { CarePlanAPI } from '#/data/carePlan/CarePlanAPI';
import type { createRecordAPI } from '#/data/carePlan/createRecordAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { useSaving } from '#/ui/forms/useSaving';
import { keepChanges } from '#/ui/forms/keepChanges';
import { useDeleting } from './useDeleting';

interface RecordForm<Value extends object> {
  patientResourceId: string;
  api: ReturnType<typeof createRecordAPI<Value>>;
  /** The record to change; without it a new one is created. */
  stored?: Value;
  create: () => Value;
  /** The prefix of the translation keys. */
  texts: 'problemFormScreen' | 'goalFormScreen' | 'resultFormScreen';
  /** Called just before the record is sent. */
  onSend?: () => void;
  onDelete: () => void;
  /** How many screens close when the record is deleted: the form, and those below it that show the record. */
  screenCount: number;
}

interface CarePlanRecord {
  resourceId?: string;
  /** Absent on a result, which has no version to conflict with. */
  carePlanResourceId?: string;
}

/** Loads the current version of the record. */
const findStored = async (patientResourceId: string, { resourceId, carePlanResourceId = '' }: CarePlanRecord) => {
  const { nurseConditions = [], goals = [] } = await CarePlanAPI.findById(patientResourceId, carePlanResourceId);
  return [...nurseConditions, ...goals].find(record => record.resourceId === resourceId);
};

/** The state and the actions of a form for a problem, a goal or a result. */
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

  /** Applies the nurse's changes to the version that somebody else has saved, so that the next press saves them. */
  const applyToNewerVersion = async () => {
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
        await applyToNewerVersion().catch(() => undefined);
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
    /** The props of `QuestionnairePage`. */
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
