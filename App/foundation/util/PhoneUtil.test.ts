/*
 * Checks which digits are dialled for Belgian and foreign notations, with and without the caller's
 * number, by reading the links that the device module for Node has recorded.
 */
import { expect, it } from 'vitest';

import { openedLinks } from '#/device/links.node';
import { PhoneUtil } from './PhoneUtil';

it.each([
  ['+32 475 12 34 56', '0475123456'],
  ['+32 (0)475 12 34 56', '0475123456'],
  ['+32 0475 12 34 56', '0475123456'],
  ['(+32) 475 12 34 56', '0475123456'],
  ['+31 6 1234 5678', '0031612345678'],
  ['+33 (0)1 23 45 67 89', '0033123456789'],
  ['0475/12.34.56', '0475123456'],
  ['(03) 123 45 67', '031234567'],
])('dials %s as %s', (number, digits) => {
  // The order matters: the links pile up over the cases, and the last two are compared as normal
  // first, anonymous second.
  PhoneUtil.callTo(number);
  PhoneUtil.callAnonymousTo(number);
  expect(openedLinks.slice(-2)).toEqual([`tel://${digits}`, `tel://%2331%23${digits}`]);
});
