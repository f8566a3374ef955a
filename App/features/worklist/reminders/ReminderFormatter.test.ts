/*
 * Checks the titles and descriptions of reminders against the real English texts, one table row
 * per case. Each row gives the fields that matter, and the test fills in the required rest.
 */
import { afterEach, expect, it } from 'vitest';

import type { Reminder } from '#/foundation/records/Reminder';
import { setAppLanguage } from '#/localisation/i18n';
import { ReminderFormatter } from './ReminderFormatter';

// The language is shared by the whole module, so it is put back after each case.
afterEach(() => setAppLanguage('nl'));

const START = { START_DATE: '01/02/2026' };

// The rows cover texts per message code, a single text without a code, filled-in values and the
// fallback to `domain`. The label with `&` and quotes must come out unescaped.
it.each<[Partial<Reminder>, string, string]>([
  [
    { type: 'WOUND_CARE_REQUEST_EXPIRED', messageCode: 'notExpired' },
    'Wound care request expired',
    'Wound care request will expire',
  ],
  [
    { type: 'CONTRACTUAL_CARE_REQUEST_REFUSED', messageCode: 'expired', arguments: START },
    'Contractual care request refused',
    'The Katz request (01/02/2026) is refused',
  ],
  [
    { type: 'TECHNICAL_CARE_REQUEST_FAILED', messageCode: 'expired', arguments: START },
    'Technical care request failed',
    'The STZ request (01/02/2026) has not been sent.',
  ],
  [
    { type: 'INTERVENTION_REQUEST_ORPHAN', arguments: { LABEL: "Zalf & 'gaas'" } },
    'Intervention',
    "A new intervention (not linked to a prescription) has been received (Zalf & 'gaas')",
  ],
  [{ domain: { type: 'ServiceRequest' }, messageCode: 'expired' }, 'Prescription', 'Prescription is expired'],
  // Types without a text.
  [{ type: 'PRESCRIPTION_ORAL' }, 'Oral prescription', ''],
  [{ domain: { type: 'SomethingNew' } }, '', ''],
])('describes %o', (reminder, title, description) => {
  // Must precede the formatting, which looks up its texts at the moment of the call.
  setAppLanguage('en');
  const whole: Reminder = { resourceId: 'reminder', priority: 'ASAP', ...reminder };
  expect(ReminderFormatter.formatTitle(whole)).toBe(title);
  expect(ReminderFormatter.formatDescription(whole)).toBe(description);
});
