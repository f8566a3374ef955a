import { setTimeout as pause } from 'node:timers/promises';

/** A file takes up to three minutes, and some set the clock sixteen minutes ahead. */
const MAX_FILE_MS = 20 * 60_000;

/** Tests take today's date when their file is loaded, so a file that may not end before midnight waits for it first. */
const midnight = new Date().setHours(24, 0, 0, 0);
const left = midnight - Date.now();
if (left < MAX_FILE_MS) {
  await pause(left + 100);
}
