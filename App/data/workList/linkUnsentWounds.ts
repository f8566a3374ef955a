import equal from 'fast-deep-equal/es6';
import type { RootState } from '#/core/store/RootState';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { isChangeOf } from '#/data/outbox/changeKinds';
import { selectWorkList } from './workListSelectors';

/**
 * Runs after all reducers, so that a stored visit keeps a new wound that the server doesn't know yet, wherever the visit
 * came from. Otherwise the nurse would have to record the wound a second time.
 */
export function linkUnsentWounds(state: RootState, before?: RootState): RootState {
  const workList = selectWorkList(state);
  if (before && workList === selectWorkList(before)) {
    return state;
  }
  const wounds = state.sync.queue.flatMap(change =>
    isChangeOf('woundCondition', change) ? (change.request.body ?? []) : [],
  );
  const linked = wounds.reduce(
    (list, wound) => VisitUtil.updateWoundConditionOnAllVisits(list, wound.carePlanResourceId ?? '', wound),
    workList,
  );
  // A visit that has its wounds already must stay the same object.
  return equal(linked, workList) ? state : { ...state, workList: { ...state.workList, workList: linked } };
}
