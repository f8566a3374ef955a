import type { RootState } from '#/core/store/RootState';
import type { Intervention } from '#/foundation/records/Intervention';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { isChangeOf } from '#/data/outbox/changeKinds';
import { selectAllVisits, selectWorkList } from './workListSelectors';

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
  const lacksWound = ({ carePlanResourceId, woundConditionResourceId }: Intervention) =>
    !woundConditionResourceId && wounds.some(wound => wound.carePlanResourceId === carePlanResourceId);
  return selectAllVisits(state).some(visit => VisitUtil.isVisitPlanned(visit) && visit.interventions.some(lacksWound))
    ? {
        ...state,
        workList: {
          ...state.workList,
          workList: wounds.reduce(
            (list, wound) => VisitUtil.updateWoundConditionOnAllVisits(list, wound.carePlanResourceId ?? '', wound),
            workList,
          ),
        },
      }
    : state;
}
