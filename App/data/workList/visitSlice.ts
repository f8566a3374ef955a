import { createSlice, isAnyOf, type PayloadAction } from '@reduxjs/toolkit';
import { resetAuthState, userChanged } from '#/core/auth/authActions';
import type { Observation } from '#/foundation/records/Observation';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundEvaluation } from '#/foundation/records/WoundEvaluation';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { getRecorded } from '#/data/observation/changedObservations';
import { updateObservation } from '#/data/observation/observationAsyncThunks';
import { isChangeOf } from '#/data/outbox/changeKinds';
import { MAX_INPUT_DAYS, QueueObjectAction, type QueueObject } from '#/data/outbox/queueObject';
import {
  addToQueue,
  changeAccepted,
  failureDismissed,
  removeFromQueue,
  removeOutdatedFailedQueueEntries,
  sendingStarted,
} from '#/data/outbox/syncActions';
import { hasInput } from './visitSelectors';
import { correctVisit } from './workListAsyncThunks';

/** The nurse's unsaved input in a visit. What she hasn't confirmed yet in another form is in `keptForms`. */
export interface VisitDraft {
  /** The local date and time at which she began it. */
  since?: string;
  /** `record` is the visit that the form was opened with. */
  form?: { values: Visit; record: Visit };
  /** The id of the change that saves the form; stays set afterwards. */
  savedIn?: string;
  /** The visit that the server has saved: another one after a merge. */
  savedAs?: string;
  /** The last change that saves the form, if it merges the visit. */
  merge?: QueueObject<'visit'>;
  /** The id of the refused change whose input she has taken back into the form. Stays set afterwards. */
  replaces?: string;
  vitalSigns?: Observation[];
  woundEvaluations?: WoundEvaluation[];
}

interface OpenDay {
  visitResourceId: string;
  /** "yyyy-MM-dd" */
  date: string;
  /** The id of the nurse's role, while the visit is planned: only what she has measured is its own then. */
  nurse?: string;
}

export interface VisitState {
  /**
   * The visit on the detail screen. Kept while the app is locked: a card that is read afterwards must still belong to
   * this visit's patient.
   */
  activeVisitResourceId?: string;
  /** The visit that was closed last, if the nurse didn't close it herself: it may still be being saved. */
  interruptedVisitResourceId?: string;
  /** The day in the form of the visit that was opened last. A colleague may have moved that visit since. */
  openDay?: OpenDay;
  /**
   * By visit id. Closing a visit removes its draft, so drafts of other visits remain only when the app was killed or the
   * session expired.
   */
  drafts: Record<string, VisitDraft>;
}

const initialVisitState: VisitState = { drafts: {} };

/** The nurse didn't close the visit herself, so its draft is kept for her return. */
const closeActiveVisit = (state: VisitState) => {
  state.interruptedVisitResourceId = state.activeVisitResourceId ?? state.interruptedVisitResourceId;
  state.activeVisitResourceId = undefined;
};

/** Returns whether what is being saved of this visit comes from its form. */
const hasForm = ({ activeVisitResourceId, interruptedVisitResourceId }: VisitState, visitResourceId = ''): boolean =>
  visitResourceId === (activeVisitResourceId ?? interruptedVisitResourceId);

/** Planning a cancelled visit again doesn't save what she had entered: that stays. */
const savesForm = (state: VisitState, { action, resourceId, originally }: QueueObject): boolean =>
  !(action === QueueObjectAction.RESET_VISIT && VisitUtil.isVisitCancelled(originally as Visit)) &&
  hasForm(state, resourceId);

/**
 * Removes observations from the drafts once a change contains them. If they stayed, a correction made later would make
 * them look unsaved again, and they would overwrite it.
 */
function removeRecorded(drafts: VisitState['drafts'], change: QueueObject<'observations'>) {
  const recorded = getRecorded(change);
  const isUnsaved = (entered: Observation) =>
    !recorded.some(
      other => ObservationUtil.isSameObservation(other, entered) && ObservationUtil.areEqual([other], [entered]),
    );
  for (const draft of Object.values(drafts)) {
    draft.vitalSigns = draft.vitalSigns?.filter(isUnsaved);
    draft.woundEvaluations?.forEach(evaluation => {
      evaluation.observations = evaluation.observations.filter(isUnsaved);
    });
  }
}

const visitSlice = createSlice({
  name: 'visit',
  initialState: initialVisitState,
  reducers: {
    setActiveVisitResourceId(state, { payload }: PayloadAction<string | undefined>) {
      const former = state.activeVisitResourceId;
      if (former && former !== payload) {
        delete state.drafts[former];
      }
      state.activeVisitResourceId = payload;
      if (payload) {
        state.interruptedVisitResourceId = undefined;
      }
    },
    setOpenDay(state, { payload }: PayloadAction<OpenDay>) {
      state.openDay = payload;
    },
    /** Ignored when the nurse has closed the visit meanwhile. */
    keepDraft(state, { payload }: PayloadAction<{ visitResourceId: string; draft: VisitDraft }>) {
      const { visitResourceId, draft } = payload;
      if (hasForm(state, visitResourceId)) {
        const kept = (state.drafts[visitResourceId] ??= {});
        if (!hasInput(kept)) {
          kept.since = DateFormatter.formatIsoNow();
        }
        Object.assign(kept, draft);
      }
    },
    /** The nurse doesn't want what she had entered. */
    discardDraft({ drafts }, { payload: visitResourceId }: PayloadAction<string>) {
      delete drafts[visitResourceId];
    },
    /** The screens are gone, but the app may keep running: Android has destroyed the activity, or she starts anew. */
    windowClosed: closeActiveVisit,
  },
  extraReducers: builder =>
    builder
      .addCase(resetAuthState, closeActiveVisit)
      .addCase(userChanged, (_, { payload: { restored } }) => ({ drafts: restored?.drafts ?? {} }))
      // A visit that she hasn't changed isn't queued, so no change ends its draft.
      .addCase(correctVisit.fulfilled, (state, { payload: saved, meta }) => {
        const draft = state.drafts[saved.resourceId];
        if (draft && saved === meta.arg.visit && hasForm(state, saved.resourceId)) {
          draft.savedIn = meta.requestId;
          delete draft.form;
        }
      })
      // What she corrects in the care file ends her older input for the same value.
      .addCase(updateObservation.fulfilled, ({ drafts }, { payload: { observations } }) => {
        for (const draft of Object.values(drafts)) {
          draft.vitalSigns = draft.vitalSigns?.filter(
            entered => !observations.some(saved => ObservationUtil.isSameObservation(saved, entered)),
          );
        }
      })
      .addCase(sendingStarted, (state, { payload: { queueObject } }) => {
        const draft = state.drafts[queueObject.resourceId ?? ''];
        if (draft && savesForm(state, queueObject)) {
          draft.savedIn = queueObject.id;
          draft.merge = isChangeOf('visit', queueObject) && queueObject.mergesInto ? queueObject : undefined;
        }
      })
      .addCase(failureDismissed, ({ drafts }, { payload }) => {
        const draft = Object.values(drafts).find(({ replaces }) => replaces === payload);
        delete draft?.form;
        delete draft?.replaces;
      })
      // Of a save that she has undone. Its draft is still there if the app was killed before the visit had closed.
      .addCase(removeFromQueue, ({ drafts, activeVisitResourceId }, { payload: { queueObject } }) => {
        const { resourceId = '', replaces } = queueObject;
        const draft = drafts[resourceId];
        if (draft && draft.replaces === replaces && resourceId !== activeVisitResourceId) {
          delete draft.replaces;
        }
      })
      .addCase(removeOutdatedFailedQueueEntries, ({ drafts, activeVisitResourceId }) => {
        for (const [visitResourceId, draft] of Object.entries(drafts)) {
          // If she undoes a merge that waits in the queue, her next save has to find it.
          const isSaved = !hasInput(draft) && !draft.merge;
          const isOver = isSaved || DateUtil.daysFromToday(draft.since) > MAX_INPUT_DAYS;
          if (isOver && visitResourceId !== activeVisitResourceId) {
            delete drafts[visitResourceId];
          }
        }
      })
      // One action both records the change and ends the draft, so that saved acts can't come back as unsaved. Older
      // changes of the visit, sent from the queue meanwhile, don't contain the draft.
      .addMatcher(isAnyOf(addToQueue, changeAccepted), (state, action) => {
        const { drafts } = state;
        const { queueObject } = action.payload;
        if (isChangeOf('observations', queueObject)) {
          removeRecorded(drafts, queueObject);
        }
        const { id, resourceId = '' } = queueObject;
        const draft = drafts[resourceId];
        const isNew = addToQueue.match(action) && savesForm(state, queueObject);
        if (draft && (isNew || [draft.savedIn, draft.merge?.id].includes(id))) {
          draft.savedIn = id;
          draft.savedAs = (action.payload.record as Visit | undefined)?.resourceId;
          delete draft.form;
        }
      }),
});

export const { discardDraft, keepDraft, setActiveVisitResourceId, setOpenDay, windowClosed } = visitSlice.actions;
export const visitReducer = visitSlice.reducer;
