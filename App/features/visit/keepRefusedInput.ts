import type { AppDispatch, RootState } from '#/core/store/RootState';
import type { FailedQueueEntry } from '#/data/outbox/queueObject';
import { keepDraft } from '#/data/workList/visitSlice';
import { selectActiveDayParts } from '#/data/workList/workListSelectors';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { keepChanges } from '#/foundation/util/keepChanges';
import type { createDraftWriter } from './createDraftWriter';
import { keepVisitChanges } from './keepVisitChanges';

/**
 * Puts what the server has refused into the visit's open form: over the visit as it is now, and under what the nurse has
 * changed in the form since. One action stores both the form and the mark that names the refused change: until she saves
 * the form, that change keeps her input.
 */
export const keepRefusedInput =
  ({ queueObject, entered }: FailedQueueEntry, writer: ReturnType<typeof createDraftWriter>) =>
  async (dispatch: AppDispatch, getState: () => RootState) => {
    // Otherwise, a write that is still running would replace the new values.
    await writer.flush();
    const form = writer.read();
    if (!form || !entered) {
      return;
    }
    const { values, record } = form;
    // The part of the day that only follows from the planned time isn't her input.
    const before = VisitUtil.addDayPartIdToVisit(queueObject.originally as Visit, selectActiveDayParts(getState()));
    const merged = keepVisitChanges(entered, before, record);
    // She did it on that day, whenever it is planned now.
    const date = VisitUtil.isVisitPlanned(record) ? entered.date : merged.date;
    const restored = { ...merged, date, patient: record.patient };
    // She may have opened the visit with today's card, which proves nothing about the day that she keeps.
    const identityValidation = restored.identityValidation ?? values.identityValidation;
    const draft = {
      form: { values: { ...keepChanges(values, record, restored), identityValidation }, record },
      replaces: queueObject.id,
      savedIn: undefined,
      since: DateFormatter.formatIsoNow(),
    };
    dispatch(keepDraft({ visitResourceId: record.resourceId, draft }));
    // The form may have photos that are still in the picker's folder.
    writer.scheduleWrite();
  };
