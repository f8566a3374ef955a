import { defineConfig } from 'vitest/config';

// Tests run where it is eight in the morning now, so that no day ends meanwhile. The zones are named by their hours to the
// west of Greenwich: "Etc/GMT+5" is New York's in winter.
let west = new Date().getUTCHours() - 8;
if (west > 12) {
  west -= 24;
}
process.env.TZ = `Etc/GMT${west < 0 ? '' : '+'}${west}`;

// As in tsconfig.json.
const shortPaths = [
  { find: /^#\/(?=(server|test)\/|app\.json$)/, replacement: `${import.meta.dirname}/` },
  { find: /^#\//, replacement: `${import.meta.dirname}/App/` },
];
const resolve = {
  // A facility of the phone may have a third form, NAME.node.ts, for tests outside a browser.
  extensions: ['.node.ts', '.web.tsx', '.web.ts', '.ts', '.tsx', '.web.js', '.mjs', '.js', '.json'],
  alias: [{ find: /^react-native$/, replacement: 'react-native-web' }, ...shortPaths],
};
const define = { __DEV__: 'false', 'process.env.EXPO_OS': '"web"' };

export default defineConfig({
  test: {
    // The app's log helps to see why a test failed and is noise otherwise.
    silent: 'passed-only',
    // Generous, since a busy machine is slow, not wrong: they cost time only when a test fails.
    testTimeout: 90_000,
    hookTimeout: 90_000,
    expect: { poll: { timeout: 30_000 } },
    projects: [
      {
        extends: true,
        resolve,
        define,
        test: {
          name: 'unit',
          include: ['App/**/*.test.{ts,tsx}', 'server/**/*.test.ts'],
          globalSetup: 'test/support/temporaryFolder.ts',
          server: { deps: { inline: [/react-native/, /@react-navigation/] } },
        },
      },
      {
        // Through the whole app in a real browser; they need the exported app in dist/web.
        extends: true,
        resolve: { alias: shortPaths },
        test: {
          name: 'end-to-end',
          include: ['test/**/*.test.ts'],
          globalSetup: 'test/support/chromium.ts',
          testTimeout: 180_000,
          maxWorkers: 4,
        },
      },
    ],
  },
});
