import { run, stopCleanly } from './processes.ts';

/** Who works beside others in the same folder names an export of her own. */
export const WEB_FOLDER = process.env.WEB_FOLDER ?? 'dist/web';

/** Builds the app for the browser, made for the back end that serves it. */
export function exportWeb(): Promise<number> {
  return run('expo/bin/cli', ['export', '--platform', 'web', '--output-dir', WEB_FOLDER], {
    quiet: true,
    env: { EXPO_PUBLIC_ENVIRONMENT: 'LOCAL', CI: '1' },
  });
}

if (import.meta.main) {
  stopCleanly();
  process.exit(await exportWeb());
}
