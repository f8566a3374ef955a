/*
 * Keeps the last templates for vital parameters and wound evaluations, with the day and language
 * by which `areComplete` judges them. Only a fulfilled load changes this state; after a rejected
 * one the older copies and their date remain.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { ObservationSetEntry } from '#/foundation/records/ObservationSetEntry';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { i18n } from '#/localisation/i18n';
import { loadObservationTemplates } from './observationTemplatesAsyncThunks';

export interface ObservationTemplatesState {
  vitalParameterTemplates: ObservationSetEntry[];
  woundEvaluationTemplates: ObservationSetEntry[];
  /** The day on which at least one of them was stored. */
  templatesSyncDate?: string;
  language?: string;
  /** One set failed in the last load and kept its older copy; the next run asks again. */
  incomplete?: boolean;
}

const initialObservationTemplatesState: ObservationTemplatesState = {
  vitalParameterTemplates: [],
  woundEvaluationTemplates: [],
};

const observationTemplatesSlice = createSlice({
  name: 'observationTemplate',
  initialState: initialObservationTemplatesState,
  reducers: {},
  extraReducers: builder =>
    builder.addCase(loadObservationTemplates.fulfilled, (state, { payload }) => {
      // A load that was skipped, for example offline, is fulfilled too, but without a payload.
      if (!payload) {
        return;
      }
      const { basic, wound } = payload;
      state.vitalParameterTemplates = basic ?? state.vitalParameterTemplates;
      state.woundEvaluationTemplates = wound ?? state.woundEvaluationTemplates;
      state.templatesSyncDate = DateFormatter.formatToInternationalDate();
      // A kept copy may still be in the former language; `incomplete` makes sure that it is
      // requested again.
      state.language = i18n.language;
      state.incomplete = !basic || !wound;
    }),
});

export const observationTemplatesReducer = observationTemplatesSlice.reducer;
