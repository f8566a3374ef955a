import type { RootState } from '#/core/store/RootState';
import type { Visit } from '#/foundation/records/Visit';
import { DateUtil } from '#/foundation/util/DateUtil';
import { selectFailedQueueEntries } from '#/data/outbox/syncSelectors';
import type { VisitDraft } from './visitSlice';
import { selectVisit } from './workListSelectors';

/** Whether the draft contains anything that isn't saved yet. */
export const hasInput = ({ form, vitalSigns, woundEvaluations }: VisitDraft): boolean => {
  const evaluated = woundEvaluations?.flatMap(({ observations }) => observations);
  return form !== undefined || [vitalSigns, evaluated].some(list => list?.length);
};

/** Returns the day that the visit's form shows and saves. Without a form, the visit's own. */
export const selectDay = ({ visit }: RootState, { resourceId, date }: Pick<Visit, 'resourceId' | 'date'>): string =>
  visit.openDay?.visitResourceId === resourceId ? visit.openDay.date : date;

/** Returns the open visit with the day of its form. */
export function selectActiveVisit(state: RootState): Visit | undefined {
  const visit = selectVisit(state, { visitResourceId: state.visit.activeVisitResourceId });
  return visit ? { ...visit, date: selectDay(state, visit) } : undefined;
}

/**
 * Returns what the server has refused of this visit, until the nurse has decided whether to keep it. Once the visit is
 * deleted, she can't: it only stays listed.
 */
export const selectRefusedInput = (state: RootState, visitResourceId: string) =>
  selectVisit(state, { visitResourceId }) &&
  selectFailedQueueEntries(state).find(
    ({ queueObject, entered }) =>
      entered?.resourceId === visitResourceId && queueObject.id !== state.visit.drafts[visitResourceId]?.replaces,
  );

/** Returns what the nurse entered in this visit on another day and hasn't saved. */
export const selectEarlierDraft = ({ visit }: RootState, visitResourceId: string) => {
  const draft = visit.drafts[visitResourceId];
  return draft && hasInput(draft) && !DateUtil.isToday(draft.since) ? draft : undefined;
};

/** Returns a form of this visit that ended without the nurse closing it, except for those that she has continued. */
export const selectUnfinishedForm = (
  { keptForms }: RootState,
  visitResourceId: string,
  continued: readonly string[] = [],
) => keptForms.forms.find(kept => kept.visitResourceId === visitResourceId && !continued.includes(kept.form));

/** Whether the nurse has entered something in this visit that isn't saved yet. */
export const selectHasUnsavedInput = (state: RootState, visitResourceId: string): boolean =>
  hasInput(state.visit.drafts[visitResourceId] ?? {}) ||
  [selectUnfinishedForm, selectRefusedInput].some(select => select(state, visitResourceId));
