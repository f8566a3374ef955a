/*
 * Checks the icon and colour shown for each way an identity can be proven, and the record made
 * after a chip was read. The table varies one valid chip reading, so each row shows what a single
 * change does to the outcome.
 */
import { afterEach, expect, test, vi } from 'vitest';

import { initialEidData } from '#/foundation/records/EidData';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { IdentityValidationUtil } from './IdentityValidationUtil';

/**
 * Read at 09:30 on 2 March: a visit on that day gives teal, one on 1 March yellow, because the
 * reading came a day later.
 */
const READ: IdentityValidation = {
  type: 'CHIP',
  documentType: 'EID_CARD',
  dateElectronicReadout: '2026-03-02T09:30:00',
  ssin: '38031290242',
};

// Puts the real clock back even when the test with the fake one fails.
afterEach(() => {
  vi.useRealTimers();
});

test.each<[string, IdentityValidation | undefined, string, IconType, string]>([
  ['read on the day of the visit', READ, '2026-03-02', IconType.CARD_FULL, Colors.teal],
  ['read a day late', READ, '2026-03-01', IconType.CARD_FULL, Colors.yellow500],
  ['typed in', { ...READ, type: 'MANUAL' }, '2026-03-02', IconType.TOUCH_APP, Colors.yellow500],
  [
    'scanned from a sticker',
    { ...READ, type: 'BARCODE', documentType: 'VIGNETTE_BARCODE' },
    '2026-03-02',
    IconType.BAR_CODE,
    Colors.yellow500,
  ],
  ['without a number', { ...READ, ssin: '' }, '2026-03-02', IconType.ALERT, Colors.red500],
  ['not read', undefined, '2026-03-02', IconType.ALERT, Colors.red500],
])('an identity %s has its own icon and colour', (_, validation, visitDate, icon, color) => {
  expect(IdentityValidationUtil.getIconForIdentityValidation(validation)).toBe(icon);
  expect(IdentityValidationUtil.getIconColorForIdentityValidation(validation, visitDate)).toBe(color);
});

test('a card read now is recorded with its number, document and the local time', () => {
  // Months count from 0, so this is 2 March in local time. The expected text has no offset and
  // thus holds in any time zone.
  vi.useFakeTimers({ now: new Date(2026, 2, 2, 9, 30, 5) });
  const card = { ...initialEidData(), docTypeInt: 11, cardNumber: 'B123456748', ssin: '58452790710' };
  expect(IdentityValidationUtil.getElectronicIdentityValidation(card)).toEqual({
    type: 'CHIP',
    documentType: 'FOREIGNER_CARD',
    dateElectronicReadout: '2026-03-02T09:30:05',
    ssin: '58452790710',
    documentSerialNumber: 'B123456748',
  });
});
