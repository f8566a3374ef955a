/** Why a therapeutic link is handled without the patient's card, in the order in which the nurse chooses. */
export const TherapeuticLinkManualReason = { NO_CARD: 'NO_CARD', TECH_PROBLEM: 'TECH_PROBLEM' } as const;
export type TherapeuticLinkManualReason =
  (typeof TherapeuticLinkManualReason)[keyof typeof TherapeuticLinkManualReason];
