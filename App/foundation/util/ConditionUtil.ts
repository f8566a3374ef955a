import type { Condition } from '#/foundation/records/Condition';

const PALLIATIVE_CODES = ['10077458', 'A99', 'Z51.5'] as const;

export const ConditionUtil = {
  PALLIATIVE_CODES,

  /** A condition is only palliative when it has all of these codes. */
  isPalliativeCondition({ identification }: Condition): boolean {
    const codes = identification?.code?.map(({ code }) => code) ?? [];
    return PALLIATIVE_CODES.every(code => codes.includes(code));
  },
};
