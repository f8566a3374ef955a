import { setTimeout as pause } from 'node:timers/promises';

const LONGEST_FILE_MS = 180_000;

/** The records of a test are of the day on which its file began: one that couldn't end on that day begins on the next. */
const midnight = new Date().setHours(24, 0, 0, 0);
const left = midnight - Date.now();
if (left < LONGEST_FILE_MS) {
  await pause(left + 100);
}
