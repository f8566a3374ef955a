import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import equal from 'fast-deep-equal/es6';
import { userChanged } from '#/core/auth/authActions';
import type { PickedFile } from '#/device/filePicker';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import type { Observation } from '#/foundation/records/Observation';
import type { Visit } from '#/foundation/records/Visit';
import { createObservations, updateObservation } from '#/data/observation/observationAsyncThunks';
import { MAX_INPUT_DAYS } from '#/data/outbox/queueObject';
import { changeAccepted, removeOutdatedFailedQueueEntries } from '#/data/outbox/syncActions';

/** Identifies a form whose input is kept until the nurse closes it. */
export interface FormPlace {
  /** The form's name, or the id of what it is about. */
  form: string;
  /** Absent for a form that doesn't belong to a visit. */
  visitResourceId?: string;
}

/** The form for all vital signs of a visit, whose input is a table of values. */
export const VITAL_SIGNS_FORM = 'vitalSigns';

/** The form for which the camera is open. */
export interface OpenCamera extends FormPlace {
  /** In milliseconds. */
  openedAt: number;
}

/** A photo that was taken when its form was gone: Android had killed the app, or the nurse's sign-in had ended. */
export interface LeftPhoto {
  takenAt: number;
  file: PickedFile;
}

/** What the nurse hadn't confirmed when the app went to the background or her sign-in ended. */
interface KeptForm extends FormPlace {
  /** The local date and time of the first moment with this input. */
  since: string;
  input?: unknown;
  /** She had pressed Save, and the answer hadn't come. */
  mayBeSaved?: boolean;
  photos?: LeftPhoto[];
}

/** What is kept ends only in its own form, or by an answer of the nurse to a question that names it. */
export interface KeptFormsState {
  forms: KeptForm[];
  openCamera?: OpenCamera;
}

const initialState: KeptFormsState = { forms: [] };

const isSamePlace = (one: FormPlace, other?: FormPlace): boolean =>
  one.form === other?.form && one.visitResourceId === other.visitResourceId;

export const findKeptForm = ({ forms }: KeptFormsState, place?: FormPlace): KeptForm | undefined =>
  forms.find(kept => isSamePlace(kept, place));

const keptFormsSlice = createSlice({
  name: 'keptForms',
  initialState,
  reducers: {
    /**
     * Replaces the form's earlier input and photos: the nurse may have removed a photo since. Without `input`, only
     * removes them.
     */
    keepInput(state, { payload }: PayloadAction<FormPlace & Pick<KeptForm, 'input' | 'mayBeSaved'>>) {
      const former = findKeptForm(state, payload);
      state.forms = state.forms.filter(kept => !isSamePlace(kept, payload));
      if (payload.input !== undefined) {
        // A form that stays open overnight is kept again in the morning, but was filled in yesterday.
        const isSame = former && equal(former.input, payload.input);
        state.forms.push({ ...payload, since: isSame ? former.since : DateFormatter.formatIsoNow() });
      }
    },
    cameraOpened(state, { payload }: PayloadAction<OpenCamera | undefined>) {
      state.openCamera = payload;
    },
    /**
     * `file` is a photo whose form was gone. Ignored if another camera was opened or another nurse has signed in since.
     */
    cameraClosed(state, { payload: { camera, file } }: PayloadAction<{ camera: OpenCamera; file?: PickedFile }>) {
      const { openedAt, ...place } = camera;
      if (state.openCamera?.openedAt !== openedAt) {
        return;
      }
      state.openCamera = undefined;
      if (file) {
        const photo = { takenAt: openedAt, file };
        const kept = findKeptForm(state, place);
        if (kept) {
          kept.photos = [...(kept.photos ?? []), photo];
        } else {
          state.forms.push({ ...place, since: DateFormatter.formatIso(new Date(openedAt)), photos: [photo] });
        }
      }
    },
  },
  extraReducers: builder =>
    builder
      .addCase(userChanged, (_, { payload: { restored } }) => ({ forms: restored?.keptForms ?? [] }))
      .addCase(changeAccepted, ({ forms }, { payload: { queueObject, record } }) => {
        const { mergesInto, resourceId } = queueObject;
        for (const kept of forms) {
          // A newly planned visit has no id yet, nor has a form without a visit.
          if (mergesInto && resourceId && record && kept.visitResourceId === resourceId) {
            kept.visitResourceId = (record as Visit).resourceId;
          }
        }
      })
      // What the nurse saves ends her older input for the same value: in a form of its own, or among those of its visit.
      .addCase(createObservations.fulfilled, (state, { payload: { observations } }) => {
        state.forms = state.forms.filter(({ form }) => !observations.some(({ resourceId }) => resourceId === form));
      })
      .addCase(updateObservation.fulfilled, (state, { payload: { observations } }) => {
        state.forms = state.forms.flatMap(kept => {
          if (kept.form !== VITAL_SIGNS_FORM) {
            return kept;
          }
          const older = Object.entries(kept.input as Record<string, Observation>).filter(
            ([, { resourceId }]) => !observations.some(saved => saved.resourceId === resourceId),
          );
          return older.length > 0 ? { ...kept, input: Object.fromEntries(older) } : [];
        });
      })
      .addCase(removeOutdatedFailedQueueEntries, state => {
        state.forms = state.forms.filter(({ since }) => DateUtil.daysFromToday(since) <= MAX_INPUT_DAYS);
      }),
});

export const { cameraClosed, cameraOpened, keepInput } = keptFormsSlice.actions;
export const keptFormsReducer = keptFormsSlice.reducer;
