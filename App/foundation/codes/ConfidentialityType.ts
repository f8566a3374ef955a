import { i18n } from '#/localisation/i18n';

/** Who may read an item of a patient's file, from the author alone (C1) to everyone (C6). */
export const ConfidentialityType = { NA: 'NA', C1: 'C1', C2: 'C2', C3: 'C3', C4: 'C4', C5: 'C5', C6: 'C6' } as const;
export type ConfidentialityType = (typeof ConfidentialityType)[keyof typeof ConfidentialityType];

/** The levels that a nurse may choose. */
export const CONFIDENTIALITY_OPTIONS = (): { value: ConfidentialityType; label: string }[] => [
  { value: ConfidentialityType.C1, label: i18n.t('confidentiality.C1') },
  { value: ConfidentialityType.C6, label: i18n.t('confidentiality.C6') },
];
