/*
 * Holds the nurse's identity, profile and rights next to settings such as theme and lock interval.
 * The setters change one setting each, while her data comes from `userChanged` and `findUserInfo`.
 * A fulfilled load without a payload changes nothing, so an earlier error stays as well.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { MappingApp } from '#/foundation/codes/MappingApp';
import { ThemeMode } from '#/foundation/theme/ThemeMode';
import { DEFAULT_LANGUAGE } from '#/localisation/i18n';
import type { AccessRight } from '#/core/accessRights/AccessRight';
import { userChanged } from '#/core/auth/authActions';
import type { TransportError } from '#/core/http/transportErrors';
import { storeAnswer } from '#/core/store/changeField';
import type { User } from './User';
import type { UserProfile } from './UserProfile';
import { findUserInfo } from './userAsyncThunks';

export interface UserState {
  user?: User;
  userProfile?: UserProfile;
  /** Absent until they are loaded. */
  userPermissions?: AccessRight[];
  /** Empty while nobody is signed in. */
  language: string;
  error?: TransportError;
  isPinCodeActive: boolean;
  /**
   * Has no initial value, so undefined means that no choice has been stored, as distinct from
   * false.
   */
  useTouch?: boolean;
  /** Minutes without a touch. */
  autoAppLockInterval: number;
  themeMode: ThemeMode;
  defaultMappingApp?: MappingApp;
}

const initialState: UserState = {
  language: '',
  isPinCodeActive: false,
  autoAppLockInterval: 15,
  themeMode: ThemeMode.NORMAL,
};

const userSlice = createSlice({
  name: 'user',
  initialState,
  reducers: {
    setIsPinCodeActive(state, { payload }: PayloadAction<boolean>) {
      state.isPinCodeActive = payload;
    },
    setUseTouch(state, { payload }: PayloadAction<boolean>) {
      state.useTouch = payload;
    },
    // Takes minutes; `selectAutoAppLockIntervalMs` converts them, so the initial 15 become 900,000
    // ms.
    setAutomaticAppLockInterval(state, { payload }: PayloadAction<number>) {
      state.autoAppLockInterval = payload;
    },
    setThemeMode(state, { payload }: PayloadAction<ThemeMode>) {
      state.themeMode = payload;
    },
    setDefaultMappingApp(state, { payload }: PayloadAction<MappingApp>) {
      state.defaultMappingApp = payload;
    },
  },
  extraReducers: builder =>
    builder
      // Stored before her profile is loaded, so that it is always known whose unsent changes these are.
      .addCase(userChanged, (state, { payload }) => {
        // Sets only the user; her profile and rights come with `findUserInfo`.
        state.user = payload.user;
      })
      .addCase(findUserInfo.fulfilled, (state, { payload }) => {
        if (payload) {
          storeAnswer(state, 'user', payload.user);
          storeAnswer(state, 'userProfile', payload.profile);
          storeAnswer(state, 'userPermissions', payload.permissions);
          // A language that is null or absent becomes the default, since an empty one would mean
          // that nobody is signed in.
          state.language = payload.profile.practitionerRole.practitioner.language ?? DEFAULT_LANGUAGE;
          state.error = undefined;
        }
      })
      .addCase(findUserInfo.rejected, (state, { payload }) => {
        // A rejection whose payload isn't an object, such as undefined, clears an earlier error
        // instead of setting one.
        state.error = typeof payload === 'object' ? (payload as TransportError) : undefined;
      }),
});

export const { setIsPinCodeActive, setUseTouch, setAutomaticAppLockInterval, setThemeMode, setDefaultMappingApp } =
  userSlice.actions;
export const userReducer = userSlice.reducer;
