/*
 * Checks the settings and plugins of the app against what Expo really generates. It copies the
 * inputs to a temporary folder, runs prebuild there, reads three of the resulting files as text
 * and compares them with a list of expectations. The exit code is 1 if the generation or an
 * expectation fails.
 */
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { run, stopCleanly } from './processes.ts';

/** Generates the Android project into a temporary folder and reads from its manifest that the app's settings took effect. */
stopCleanly();
const folder = mkdtempSync(join(tmpdir(), 'visitra-android-'));
// Runs at every process.exit below, also after a failure. An exit handler can't wait for promises,
// so the removal has to be synchronous.
process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
// Prebuild writes an android folder and can change package.json, so it works on copies. A file or
// folder that the configuration comes to need must be added here.
for (const name of ['package.json', 'app.json', 'tsconfig.json', 'index.ts', 'App', 'plugins']) {
  cpSync(name, join(folder, name), { recursive: true });
}
// The target must be absolute, since a relative one would be looked up from the temporary folder.
// A junction is a link that Windows allows without special rights; other systems ignore the type.
symlinkSync(resolve('node_modules'), join(folder, 'node_modules'), 'junction');

const code = await run('expo/bin/cli', ['prebuild', '--platform', 'android', '--no-install', folder], {
  quiet: true,
  env: { CI: '1', EXPO_NO_GIT_STATUS: '1' },
});
if (code !== 0) {
  console.error('The Android project could not be generated; the reason stands above.');
  process.exit(1);
}

const manifest = readFileSync(join(folder, 'android/app/src/main/AndroidManifest.xml'), 'utf8');
const gradleProperties = readFileSync(join(folder, 'android/gradle.properties'), 'utf8');
const application = readFileSync(
  join(folder, 'android/app/src/main/java/be/mireval/visitra/MainApplication.kt'),
  'utf8',
);
/**
 * Finds a permission that is asked for and not marked for removal; [^>]* keeps the search for that
 * mark within the same tag. The closing quote ends the name, so BLUETOOTH isn't satisfied by
 * BLUETOOTH_SCAN.
 */
const permission = (name: string) =>
  new RegExp(`<uses-permission android:name="android\\.permission\\.${name}"(?![^>]*tools:node="remove")`);
/**
 * Each text says what should be so, and its boolean is true when it is: the texts serve both the
 * success and the failure message. What is forbidden is therefore negated. The pattern for
 * requests also checks the order, as the client must be set before loadReactNative.
 */
const expectations: [string, boolean][] = [
  ['backup is off', manifest.includes('android:allowBackup="false"')],
  ['stored data is encrypted', gradleProperties.includes('expo.sqlite.useSQLCipher=true')],
  ['the sign-in page can return to the app', manifest.includes('android:scheme="be.mireval.visitra"')],
  ['the camera may be used', permission('CAMERA').test(manifest)],
  ['a photo can be taken up to Android 9', permission('WRITE_EXTERNAL_STORAGE').test(manifest)],
  [
    'Bluetooth card readers may be used',
    ['BLUETOOTH', 'BLUETOOTH_ADMIN', 'BLUETOOTH_CONNECT', 'BLUETOOTH_SCAN'].every(name =>
      permission(name).test(manifest),
    ),
  ],
  ['the microphone may not be used', !permission('RECORD_AUDIO').test(manifest)],
  ["the phone's photos may not be read", !permission('READ_MEDIA_IMAGES').test(manifest)],
  ['a shaken phone is noticed', permission('HIGH_SAMPLING_RATE_SENSORS').test(manifest)],
  ["the nurse's activity may not be followed", manifest.includes('ACTIVITY_RECOGNITION" tools:node="remove"')],
  ['the app may not draw over others', !permission('SYSTEM_ALERT_WINDOW').test(manifest)],
  ['a release talks to servers encrypted only', !manifest.includes('usesCleartextTraffic="true"')],
  [
    'requests notice a dead connection, start at once and leave nothing on the disk',
    /createClientBuilder\(\)[^]+withReadTimeout\([^]+maxRequestsPerHost[^]+loadReactNative/.test(application),
  ],
  ['no language mirrors the app', manifest.includes('android:supportsRtl="false"')],
  ['the font is built in with its bold cuts', application.includes('"Inter UI"')],
  ['the back button reaches the app', manifest.includes('android:enableOnBackInvokedCallback="false"')],
  ['apps for the way can be found', manifest.includes('android:scheme="waze"')],
];
/**
 * Collects all that fails, so that one run, which has to generate a whole project, names
 * everything.
 */
const broken = expectations.filter(([, holds]) => !holds).map(([what]) => what);
if (broken.length > 0) {
  console.error(`The Android manifest is wrong. Not so: ${broken.join('; ')}.`);
  process.exit(1);
}
console.log(`ok     Android project: ${expectations.map(([what]) => what).join('; ')}`);
