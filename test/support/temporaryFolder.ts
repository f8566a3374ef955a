import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** Called once before the unit tests: what they leave in the temporary folder goes when they end. */
export function setup() {
  const folder = mkdtempSync(join(tmpdir(), 'visitra-tests-'));
  // The second name is that of Windows.
  Object.assign(process.env, { TMPDIR: folder, TEMP: folder });
  // Also after Ctrl-C, when Vitest calls no teardown.
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
}
