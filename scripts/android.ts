import { run, stopCleanly } from './processes.ts';

/** Builds for the local back end unless the environment says otherwise: what runs from here is never production. */
stopCleanly();
process.exit(
  await run('expo/bin/cli', ['run:android', ...process.argv.slice(2)], {
    env: { EXPO_PUBLIC_ENVIRONMENT: process.env.EXPO_PUBLIC_ENVIRONMENT ?? 'LOCAL' },
  }),
);
