/**
 * Lists the two care assistant types, with a union type of their values.
 */
export const CareAssistantType = { TYPE_1: 'TYPE_1', TYPE_2: 'TYPE_2' } as const;
export type CareAssistantType = (typeof CareAssistantType)[keyof typeof CareAssistantType];
