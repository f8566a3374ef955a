/** Why a therapeutic link is changed without the patient's card, in the order of the picker. */
export const TherapeuticLinkManualReason = { NO_CARD: 'NO_CARD', TECH_PROBLEM: 'TECH_PROBLEM' } as const;
export type TherapeuticLinkManualReason =
  (typeof TherapeuticLinkManualReason)[keyof typeof TherapeuticLinkManualReason];
