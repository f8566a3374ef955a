import { exportWeb } from './exportWeb.ts';
import { run, stopCleanly } from './processes.ts';

/** Every check, the quick ones first and side by side; all of them run, so that one look shows all that is wrong. */
stopCleanly();
const failed: string[] = [];

async function check(name: string, work: Promise<number>) {
  const start = Date.now();
  const code = await work;
  console.log(`${code === 0 ? 'ok    ' : 'FAILED'} ${name} (${((Date.now() - start) / 1000).toFixed(1)} s)`);
  if (code !== 0) {
    failed.push(name);
  }
  return code === 0;
}

await Promise.all([
  check('types', run('typescript/bin/tsc', ['--noEmit'], { quiet: true })),
  check('lint', run('oxlint/bin/oxlint', ['--deny-warnings'], { quiet: true })),
  check('format', run('prettier/bin/prettier.cjs', ['--check', '--log-level', 'warn', '.'], { quiet: true })),
]);
await check('unit tests', run('vitest/vitest.mjs', ['run', '--project', 'unit']));
if (await check('browser build', exportWeb())) {
  await check('end-to-end tests', run('vitest/vitest.mjs', ['run', '--project', 'end-to-end']));
}

if (failed.length > 0) {
  console.error(`\nFailed: ${failed.join(', ')}.`);
  process.exit(1);
}
console.log('\nEverything passed.');
