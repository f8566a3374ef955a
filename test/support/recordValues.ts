/*
 * Fills a patient's file in bulk over the API: it builds the observations in memory, signs in and
 * posts them in one request.
 */
import { Clock } from '../../server/Clock.ts';
import { newObservation } from '../../server/newObservation.ts';
import { ROLES } from '../../server/seed/people.ts';
import { TestClient } from '../../server/TestClient.ts';

const CODES = ['1', '3', '5', '4', '9', '6', '11', '7'];

/** Gives the patient thousands of measured values: one a day of each vital sign, up to yesterday. */
export async function recordValues(url: string, patientResourceId: string, count: number) {
  const clock = new Clock();
  // Eight neighbouring indexes share a day: 0 to 7 fall on yesterday, 8 to 15 on the day before.
  // Code '1' gets 60, 68, 76, 84, 92 and then 60 again, since 40 is a multiple of 8.
  const values = Array.from({ length: count }, (_, index) => ({
    ...newObservation({
      code: CODES[index % CODES.length]!,
      value: 60 + (index % 40),
      startDate: `${clock.day(-Math.floor(index / CODES.length) - 1)}T09:00:00`,
      author: ROLES.MARIJKE,
      patientResourceId,
    }),
    resourceId: '',
    version: 1,
  }));
  const client = await TestClient.signIn(url);
  const path = `/api/patient/${patientResourceId}/observation/createObservationValues`;
  const { status } = await client.send(path, { method: 'POST', body: values });
  if (status !== 200) {
    throw new Error(`The values were refused: ${status}`);
  }
}
