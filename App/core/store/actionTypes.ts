/** For slices that react to these thunks but can't import them: that would be an import cycle. */
export const LOGOUT_FULFILLED = 'auth/logout/fulfilled';
export const INITIALIZE = 'app/initialize';
export const INITIALIZE_ONLINE = 'app/initializeOnline';
export const UPLOAD_PHOTO_REJECTED = 'patient/uploadPhoto/rejected';
