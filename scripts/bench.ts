import { startVitest } from 'vitest/node';
import type { UserWorkspaceConfig } from 'vitest/config';
import { exportWeb } from './exportWeb.ts';
import config from '../vitest.config.mts';

/** The highest that each measurement in test/bench may give. */
const LIMITS: Record<string, number> = {
  start: 2,
  change: 3,
  replay: 1.15,
  growth: 2,
  open: 260_000,
  full: 1.5,
  scroll: 7000,
  values: 150,
};

// Some measure the app in a browser.
if ((await exportWeb()) !== 0) {
  process.exit(1);
}

// Measurements load the app as the unit tests do, one after the other: they would slow each other down.
const [{ resolve, define, test }] = (config.test?.projects ?? []) as [UserWorkspaceConfig];
const vitest = await startVitest(
  'test',
  [],
  {
    config: false,
    watch: false,
    reporters: [{}],
    silent: true,
    fileParallelism: false,
    include: ['test/bench/*.bench.ts'],
    globalSetup: test?.globalSetup,
    server: test?.server,
    testTimeout: 120_000,
  },
  { resolve, define },
);
let isGood = true;
for (const module of vitest.state.getTestModules()) {
  for (const measurement of module.children.allTests()) {
    const { ratio = Infinity } = measurement.meta();
    const limit = LIMITS[measurement.name] ?? 0;
    isGood &&= ratio <= limit;
    process.stdout.write(`${measurement.name} ${ratio.toFixed(2)} ${limit}\n`);
    measurement.result().errors?.forEach(({ message }) => process.stderr.write(`${message}\n`));
  }
}
await vitest.close();
process.exit(isGood ? 0 : 1);
