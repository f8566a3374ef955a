import { expect, test } from 'vitest';
import { ClinicalStatus } from '#/foundation/codes/ClinicalStatus';
import { ConditionUtil } from './ConditionUtil';

test.each([
  { codes: ['Z51.5', 'T90', 'A99', '10077458'], isPalliative: true },
  { codes: ['A99', 'A99', '10077458'], isPalliative: false },
  { codes: undefined, isPalliative: false },
])('a condition with the codes $codes is palliative: $isPalliative', ({ codes, isPalliative }) => {
  const identification = { codeText: '', code: codes?.map(code => ({ code })) };
  const condition = { patientResourceId: '', clinicalStatus: ClinicalStatus.ACTIVE, identification };
  expect(ConditionUtil.isPalliativeCondition(condition)).toBe(isPalliative);
});
