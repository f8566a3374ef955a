import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { EidReader } from '#/foundation/codes/EidReader';
import type { EnvironmentType } from '#/foundation/codes/EnvironmentType';
import { Config } from './Config';

/** Settings of this device, kept when the nurse signs out. */
export interface ConfigState {
  environment: EnvironmentType;
  eidReader?: EidReader;
  deviceInfoUserAgent?: string;
}

const initialState: ConfigState = { environment: Config.ENVIRONMENT };

const configSlice = createSlice({
  name: 'config',
  initialState,
  reducers: {
    setEnvironment(state, { payload }: PayloadAction<EnvironmentType>) {
      state.environment = payload;
    },
    setReader(state, { payload }: PayloadAction<EidReader>) {
      state.eidReader = payload;
    },
    setDeviceInfoUserAgent(state, { payload }: PayloadAction<string>) {
      state.deviceInfoUserAgent = payload;
    },
  },
});

export const { setEnvironment, setReader, setDeviceInfoUserAgent } = configSlice.actions;
export const configReducer = configSlice.reducer;
