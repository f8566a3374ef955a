import type { RootState } from '#/core/store/RootState';
import { DateUtil } from '#/foundation/util/DateUtil';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import { selectFailedQueueEntries } from '#/data/outbox/syncSelectors';
import { hasInput } from './visitSlice';

export const selectActiveVisit = ({ visit, workList }: RootState) =>
  visit.activeVisitResourceId ? WorkListUtil.getVisitById(workList.workList, visit.activeVisitResourceId) : undefined;

/** Returns what the server has refused of this visit, until the nurse has decided whether to keep it. */
export const selectRefusedInput = (state: RootState, visitResourceId: string) =>
  selectFailedQueueEntries(state).find(
    ({ queueObject, entered }) =>
      entered?.resourceId === visitResourceId && queueObject.id !== state.visit.drafts[visitResourceId]?.keptFrom,
  );

/** Returns what the nurse entered in this visit on another day and hasn't saved. */
export const selectEarlierDraft = ({ visit }: RootState, visitResourceId: string) => {
  const draft = visit.drafts[visitResourceId];
  return draft && hasInput(draft) && !DateUtil.isToday(draft.since) ? draft : undefined;
};
