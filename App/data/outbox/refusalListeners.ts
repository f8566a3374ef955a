import type { StartAppListening } from '#/core/store/startAppListening';
import { NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { Visit } from '#/foundation/records/Visit';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { i18n } from '#/localisation/i18n';
import { selectPatients } from '#/data/patient/patientSelectors';
import { openVisit } from '#/data/workList/openVisit';
import { isChangeOf, kindOf } from './changeKinds';
import { findNameOfChange } from './findNameOfChange';
import type { QueueObject } from './queueObject';
import { removeFromQueue, type RecordChange } from './syncActions';

/** Refusals within this time share a message, because a new message hides the previous one. */
const TOGETHER_MS = 5000;
const MOST_NAMES = 3;

interface Refusal {
  errorKey: ErrorMessageKey;
  /** The visit in which the nurse can still save what was refused. */
  visit?: Visit;
}

/** Returns what somebody else has done with the record, if that is why the change was refused. */
function findReason(change: QueueObject, record: RecordChange['record']): ErrorMessageKey {
  if (change.originally && !record) {
    return ErrorMessageKey.RECORD_DELETED;
  }
  const isCancelled = isChangeOf('visit', change) && VisitUtil.isVisitCancelled(record as Visit);
  return isCancelled ? ErrorMessageKey.VISIT_CANCELLED : ErrorMessageKey.CHANGE_REFUSED;
}

/** Tells the nurse that the server has refused a queued change, and opens what she had entered when she presses it. */
export function setupRefusalListeners(startListening: StartAppListening) {
  /** By the description of the change. */
  let refusals = new Map<string, Refusal>();
  let lastAt = 0;

  startListening({
    predicate: action =>
      removeFromQueue.match(action) &&
      action.payload.errorResponse !== undefined &&
      kindOf(action.payload.queueObject).record !== 'nothing',
    effect: (action, { getState }) => {
      const { queueObject, record, entered } = (action as ReturnType<typeof removeFromQueue>).payload;
      if (Date.now() - lastAt > TOGETHER_MS) {
        refusals = new Map();
      }
      lastAt = Date.now();
      const name = findNameOfChange(queueObject, selectPatients(getState()));
      const canSave = entered && VisitUtil.canSaveAgain(record as Visit | undefined);
      refusals.set([i18n.t(kindOf(queueObject).describe), name].filter(Boolean).join(': '), {
        errorKey: canSave ? ErrorMessageKey.VISIT_REFUSED : findReason(queueObject, record),
        visit: canSave ? (record as Visit) : undefined,
      });
      // The lock screen must not show patients' names.
      const isNamed = !getState().auth.locked && refusals.size <= MOST_NAMES;
      const [first] = refusals.values();
      const { errorKey, visit } = refusals.size === 1 && first ? first : { errorKey: ErrorMessageKey.CHANGE_REFUSED };
      showErrorMessage({
        errorKey,
        message: [...(isNamed ? refusals.keys() : []), getErrorMessage(errorKey)].join('\n'),
        onPress() {
          if (getState().auth.locked) {
            return;
          }
          if (visit) {
            openVisit(visit);
          } else {
            NavigationService.navigate(Screens.MENU_STACK_NAVIGATOR, { screen: Screens.SYNC });
          }
        },
      });
    },
  });
}
