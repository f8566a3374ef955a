// One number for all languages. A placeholder: set the service desk's own number before a release.
export const SERVICE_DESK_PHONE_NUMBER = '+32 2 000 00 00';
