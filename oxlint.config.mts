/*
 * Configures the linter, and with it the architecture of the app: which folder may import which,
 * and what the engine on the phone lacks. The tables at the top are data; the overrides at the
 * bottom turn them into restrictions, one override for each layer. A new folder in App needs an
 * entry in LAYERS, from which both its own limits and the bans for the other layers are derived.
 */
import { defineConfig, type OxlintOverride } from 'oxlint';

const BELOW_UI = ['localisation', 'device', 'foundation', 'core', 'data'];
/** What each folder of App may import besides itself. No import goes in circles. */
const LAYERS: Record<string, string[]> = {
  localisation: ['device'],
  device: ['localisation'],
  foundation: ['localisation', 'device'],
  core: ['localisation', 'device', 'foundation'],
  data: ['localisation', 'device', 'foundation', 'core'],
  startup: BELOW_UI,
  ui: BELOW_UI,
  features: [...BELOW_UI, 'ui'],
  shell: [...BELOW_UI, 'startup', 'ui', 'features'],
  root: [...BELOW_UI, 'startup', 'ui', 'features', 'shell'],
};
/**
 * The other layers get the nativePackages pattern added to their restrictions.
 */
const MAY_USE_NATIVE_PACKAGES = ['device', 'ui'];

/**
 * Matches the beginning of the import path. The letters after react-native- choose packages by
 * their first letters: react-native-svg is caught by sv, while react-native-safe-area-context
 * passes, as do expo and react-native themselves.
 */
const nativePackages = {
  regex:
    '^(expo-[a-z]|@react-native-(async-storage|community|picker)/|@shopify/|@quidone/|react-native-(k|m|p|r|sc|sv|t|w)|idb-keyval)',
  message: 'Native packages are used in App/device and App/ui only.',
};

/**
 * Forbids this exact path only, so date-fns/format passes. Types may come from the whole library,
 * since they leave no code in the app.
 */
const wholeDateLibrary = {
  name: 'date-fns',
  allowTypeImports: true,
  message: "Import each function by itself, or the app loads all of them: 'date-fns/format'.",
};

const MISSING_ON_PHONE = 'Hermes, the engine on the phone, lacks it.';
/**
 * Reported where they are used as globals; a local variable or an import of the same name is
 * allowed.
 */
const MISSING_GLOBALS = [
  'AsyncDisposableStack',
  'Atomics',
  'DisposableStack',
  'Float16Array',
  'SharedArrayBuffer',
  'SuppressedError',
  'Temporal',
  'crypto',
];
/**
 * Banned together with their object: Promise.allKeyed is reported, but a method allKeyed of
 * another object is not.
 */
const MISSING_FUNCTIONS: Record<string, string[]> = {
  Array: ['fromAsync'],
  Intl: [
    'DisplayNames',
    'DurationFormat',
    'ListFormat',
    'Locale',
    'PluralRules',
    'RelativeTimeFormat',
    'Segmenter',
    'supportedValuesOf',
  ],
  Iterator: ['concat', 'zip', 'zipKeyed'],
  JSON: ['isRawJSON', 'rawJSON'],
  Math: ['f16round'],
  Promise: ['allKeyed', 'allSettledKeyed'],
  RegExp: ['escape'],
  Symbol: ['asyncDispose', 'dispose'],
  Uint8Array: ['fromBase64', 'fromHex'],
};
/**
 * Methods of instances. The rule sees names and not types, so these are banned on whatever object
 * they are called, even on one of our own with a method toHex.
 */
const MISSING_METHODS = [
  'formatRange',
  'formatRangeToParts',
  'getOrInsert',
  'getOrInsertComputed',
  'setFromBase64',
  'setFromHex',
  'toBase64',
  'toHex',
  'toTemporalInstant',
];

/**
 * The order of the overrides matters: where several match a file, the last one that sets a rule
 * replaces its options as a whole. So the entry for RootState.ts must follow those of the layers,
 * and the one for tests comes last to switch the restrictions off. As localisation and device may
 * import each other, import/no-cycle is what keeps their files from going in circles.
 */
export default defineConfig({
  plugins: ['typescript', 'react', 'import', 'unicorn', 'vitest'],
  categories: { correctness: 'error' },
  options: { reportUnusedDisableDirectives: 'error' },
  rules: {
    curly: 'error',
    'import/no-cycle': 'error',
    'react/rules-of-hooks': 'error',
    'react/exhaustive-deps': 'warn',
    'no-empty': 'error',
    'typescript/no-explicit-any': 'error',
    eqeqeq: ['error', 'always', { null: 'ignore' }],
    'vitest/no-conditional-expect': 'off',
    'vitest/require-mock-type-parameters': 'off',
  },
  ignorePatterns: ['node_modules', '.expo', 'dist', 'android'],
  overrides: [
    {
      files: ['App/**'],
      rules: {
        'no-restricted-properties': [
          'error',
          { property: 'toSorted', message: `${MISSING_ON_PHONE} Copy the list, then sort.` },
          {
            property: 'toReversed',
            message: 'Hermes, the engine on the phone, lacks it in typed arrays. Copy, then reverse.',
          },
          ...MISSING_METHODS.map(property => ({ property, message: MISSING_ON_PHONE })),
          ...Object.entries(MISSING_FUNCTIONS).flatMap(([object, properties]) =>
            properties.map(property => ({ object, property, message: MISSING_ON_PHONE })),
          ),
        ],
        'no-restricted-globals': ['error', ...MISSING_GLOBALS.map(name => ({ name, message: MISSING_ON_PHONE }))],
      },
    },
    ...Object.entries(LAYERS).map(([layer, allowed]): OxlintOverride => {
      // For data this leaves startup, ui, features, shell and root, so the pattern becomes
      // ^#/(startup|ui|features|shell|root)/. For root nothing is left, and the pattern ^#/()/
      // matches no path to a folder.
      const forbidden = Object.keys(LAYERS).filter(other => other !== layer && !allowed.includes(other));
      return {
        files: [`App/${layer}/**`],
        rules: {
          'no-restricted-imports': [
            'error',
            {
              paths: [wholeDateLibrary],
              patterns: [
                { regex: '^\\.\\./', message: 'Imports that leave their folder begin with #/.' },
                {
                  regex: `^#/(${forbidden.join('|')})/`,
                  message: `App/${layer} may only import ${allowed.join(', ')}: see LAYERS in the lint configuration.`,
                },
                ...(MAY_USE_NATIVE_PACKAGES.includes(layer) ? [] : [nativePackages]),
              ],
            },
          ],
        },
      };
    }),
    {
      // It names the state of every slice; nothing of the store itself may come in here.
      files: ['App/core/store/RootState.ts'],
      rules: {
        'no-restricted-imports': [
          'error',
          { patterns: [{ regex: '^#/data/', message: 'Types only.', allowTypeImports: true }] },
        ],
      },
    },
    {
      files: ['**/*.test.ts', '**/*.test.tsx'],
      rules: { 'no-restricted-imports': 'off', 'no-restricted-properties': 'off' },
    },
  ],
});
