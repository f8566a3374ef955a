import { expect, test } from 'vitest';
import { CodingTypeUtil } from './CodingTypeUtil';

test('a chosen entry brings the codings below it along, a typed one has no code', () => {
  const child = { code: 'A1', display: 'Alpha 1' };
  const chosen = { code: 'A', display: 'Alpha', contains: [child] };
  expect(CodingTypeUtil.convertToCodeableConcept(chosen)).toEqual({
    codeText: 'Alpha',
    code: [
      { ...chosen, userSelected: true },
      { ...child, userSelected: false },
    ],
  });
  expect(CodingTypeUtil.convertToCodeableConcept({ display: 'abc' })).toEqual({ codeText: 'abc' });
  expect(CodingTypeUtil.convertToCodeableConcept()).toBeUndefined();
});
