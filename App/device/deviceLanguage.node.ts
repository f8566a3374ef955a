/** Fixed, so that tests read the same texts whatever the machine's own language. */
export const deviceLanguage = (): string => 'nl-BE';
