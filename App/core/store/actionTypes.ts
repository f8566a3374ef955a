/** Types of operations and actions that slices of other folders react to; importing the operations would go in circles. */
export const LOGOUT_FULFILLED = 'auth/logout/fulfilled';
export const INITIALIZE = 'app/initialize';
export const INITIALIZE_ONLINE = 'app/initializeOnline';
export const UPLOAD_PHOTO_REJECTED = 'patient/uploadPhoto/rejected';
