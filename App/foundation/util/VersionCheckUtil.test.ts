/*
 * Checks that versions are compared as numbers, so that 10 comes after 2, and that a suffix on the
 * current version is ignored.
 */
import { expect, it } from 'vitest';
import { VersionCheckUtil } from './VersionCheckUtil';

it.each([
  ['2.15.10', '2.15.2', true],
  ['2.15', '2.15.0', false],
  ['2.15.2', '2.15.2-rc1', false],
  ['2.16.1-beta', '2.16.0', false],
  ['2.14.9', '2.15.0', false],
  ['3', '2.15.2', true],
])('when %s is required, %s is outdated: %s', (required, current, isOutdated) => {
  expect(VersionCheckUtil.isVersionOutdated(required, current)).toBe(isOutdated);
});
