import { createSlice, isAnyOf, type PayloadAction } from '@reduxjs/toolkit';
import { resetAuthState } from '#/core/auth/authActions';
import type { PickedFile } from '#/device/filePicker';
import type { VisitStatus } from '#/foundation/codes/VisitStatus';
import type { Observation } from '#/foundation/records/Observation';
import type { Visit } from '#/foundation/records/Visit';
import type { WoundEvaluation } from '#/foundation/records/WoundEvaluation';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { getRecorded } from '#/data/observation/changedObservations';
import { isChangeOf } from '#/data/outbox/changeKinds';
import type { QueueObject } from '#/data/outbox/queueObject';
import { addToQueue, changeAccepted, sendingStarted } from '#/data/outbox/syncActions';
import { mergeVisit } from './workListAsyncThunks';

/** One of the forms that open from a visit. */
export interface VisitForm {
  visitResourceId: string;
  /** Its name, or the care act that it is about. */
  form: string;
}

/** Where a photo belongs that the nurse is taking now. */
export interface OpenCamera extends VisitForm {
  /** In milliseconds. */
  openedAt: number;
}

/** A photo that was taken while the phone ended the app. */
export interface LeftPhoto {
  form: string;
  takenAt: number;
  file: PickedFile;
}

/** What the nurse had entered in a form and not confirmed when the app went to the background. */
export interface UnconfirmedInput {
  form: string;
  input: unknown;
  /** The visit's, at that moment. */
  status?: VisitStatus;
}

/** What the nurse has entered in a visit and not saved yet. */
export interface VisitDraft {
  /** The visit's form as she left it, and the visit that she started from. */
  form?: { values: Visit; record: Visit };
  /** The change that takes the form to the server, also once it has done so. */
  savedIn?: string;
  vitalSigns?: Observation[];
  woundEvaluations?: WoundEvaluation[];
  /** These two wait until their form is open again, also when the nurse leaves the visit first. */
  unconfirmed?: UnconfirmedInput[];
  leftPhotos?: LeftPhoto[];
}

export interface VisitState {
  /**
   * The visit that is open on its detail screen. Outlasts the app lock: while the visit stays open, a card still has to be
   * its patient's.
   */
  activeVisitResourceId?: string;
  /**
   * By visit. Who closes a visit has saved its draft or given it up, so that others than the open one's are left only
   * where the app or the sign-in ended by itself.
   */
  drafts: Record<string, VisitDraft>;
  openCamera?: OpenCamera;
}

const initialVisitState: VisitState = { drafts: {} };

/** Something else than the nurse has closed the screen: she goes on with the draft once she is back. */
const interrupt = (state: VisitState) => {
  state.activeVisitResourceId = undefined;
};

/**
 * What is written down in a change isn't unsaved any more. Compared later, with what the server has by then, it would
 * seem so again, and take the place of a correction.
 */
function dropRecorded(drafts: VisitState['drafts'], change: QueueObject<'observations'>) {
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
        const { unconfirmed = [], leftPhotos = [] } = state.drafts[former] ?? {};
        delete state.drafts[former];
        if (unconfirmed.length + leftPhotos.length > 0) {
          state.drafts[former] = { unconfirmed, leftPhotos };
        }
      }
      state.activeVisitResourceId = payload;
    },
    /** Only the open visit has one: what comes late is dropped. */
    keepDraft(state, { payload }: PayloadAction<{ visitResourceId: string; draft: VisitDraft }>) {
      const { visitResourceId, draft } = payload;
      if (visitResourceId === state.activeVisitResourceId) {
        state.drafts[visitResourceId] = { ...state.drafts[visitResourceId], ...draft };
      }
    },
    /**
     * Takes the place of what waited for that form: she may have removed a photo since it came back. Without input she has
     * left the form.
     */
    keepInput(state, { payload }: PayloadAction<VisitForm & Partial<UnconfirmedInput>>) {
      const { visitResourceId, form, input, status } = payload;
      if (visitResourceId === state.activeVisitResourceId) {
        const draft = (state.drafts[visitResourceId] ??= {});
        const ofOthers = (item: { form: string }) => item.form !== form;
        draft.leftPhotos = draft.leftPhotos?.filter(ofOthers);
        draft.unconfirmed = draft.unconfirmed?.filter(ofOthers) ?? [];
        if (input !== undefined) {
          draft.unconfirmed.push({ form, input, status });
        }
      }
    },
    /** Android has taken the app's window away and may leave the app running. */
    windowClosed: interrupt,
    cameraOpened(state, { payload }: PayloadAction<OpenCamera | undefined>) {
      state.openCamera = payload;
    },
    /** With what the camera took while the phone ended the app. Dropped once another camera or nurse has come. */
    cameraClosed(state, { payload: { camera, file } }: PayloadAction<{ camera: OpenCamera; file?: PickedFile }>) {
      const { visitResourceId, form, openedAt } = camera;
      if (state.openCamera?.openedAt !== openedAt) {
        return;
      }
      state.openCamera = undefined;
      if (file) {
        const draft = (state.drafts[visitResourceId] ??= {});
        draft.leftPhotos = [...(draft.leftPhotos ?? []), { form, takenAt: openedAt, file }];
      }
    },
  },
  extraReducers: builder =>
    builder
      .addCase(resetAuthState, interrupt)
      .addCase(mergeVisit.fulfilled, ({ drafts }, { meta }) => {
        delete drafts[meta.arg.visitToMerge.resourceId]?.form;
      })
      .addCase(sendingStarted, ({ activeVisitResourceId, drafts }, { payload: { queueObject } }) => {
        const draft = drafts[queueObject.resourceId ?? ''];
        if (draft && queueObject.resourceId === activeVisitResourceId) {
          draft.savedIn = queueObject.id;
        }
      })
      // The same step writes the change down and ends the form's draft: none of the acts can come back as unsaved. Earlier
      // changes of the visit, which the queue sends meanwhile, don't hold what is in the draft.
      .addMatcher(isAnyOf(addToQueue, changeAccepted), ({ activeVisitResourceId, drafts }, action) => {
        const { queueObject } = action.payload;
        if (isChangeOf('observations', queueObject)) {
          dropRecorded(drafts, queueObject);
        }
        const { id, resourceId = '' } = queueObject;
        const draft = drafts[resourceId];
        const isNew = addToQueue.match(action) && resourceId === activeVisitResourceId;
        if (draft && (isNew || draft.savedIn === id)) {
          draft.savedIn = id;
          delete draft.form;
          delete draft.unconfirmed;
        }
      }),
});

export const { cameraClosed, cameraOpened, keepDraft, keepInput, setActiveVisitResourceId, windowClosed } =
  visitSlice.actions;
export const visitReducer = visitSlice.reducer;
