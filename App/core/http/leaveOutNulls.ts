/**
 * What has no value is left out: that is what all records, and their defaults, count on. Where a server writes null all
 * the same, one empty list would take a screen down. Changes the answer itself, which nobody else has yet.
 */
export function leaveOutNulls(answer: unknown): void {
  if (Array.isArray(answer)) {
    for (let index = answer.indexOf(null); index >= 0; index = answer.indexOf(null)) {
      answer.splice(index, 1);
    }
    answer.forEach(leaveOutNulls);
  } else if (typeof answer === 'object' && answer !== null) {
    const fields = answer as Record<string, unknown>;
    for (const name of Object.keys(fields)) {
      if (fields[name] === null) {
        delete fields[name];
      } else {
        leaveOutNulls(fields[name]);
      }
    }
  }
}
