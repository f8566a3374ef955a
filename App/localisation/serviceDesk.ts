// The same for all languages. A placeholder: replace it before a release.
export const SERVICE_DESK_PHONE_NUMBER = '+32 2 000 00 00';
