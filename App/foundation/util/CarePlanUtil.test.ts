/*
 * Checks how the frequency of a prescription is described and which treatments follow from
 * prescriptions: for a care plan, for a list of them and beside a single act. Cases give only the
 * fields that matter, and small builders complete them. Dates are offsets from today, so a
 * prescription stays ended, current or still to come on whatever day the tests run. Expected texts
 * are English, so the language is set before each test and put back to Dutch after it.
 */
import { addDays } from 'date-fns/addDays';
import { afterEach, beforeEach, expect, test } from 'vitest';

import { setAppLanguage } from '#/localisation/i18n';
import { CarePlanCategory } from '#/foundation/codes/CarePlanCategory';
import { CarePlanStatus } from '#/foundation/codes/CarePlanStatus';
import { InterventionRequestStatus } from '#/foundation/codes/InterventionRequestStatus';
import { PeriodUnit } from '#/foundation/codes/PeriodUnit';
import type { Activity } from '#/foundation/records/Activity';
import { anIntervention } from '#/foundation/records/fixtures';
import type { InterventionRequest } from '#/foundation/records/InterventionRequest';
import { CarePlanUtil } from './CarePlanUtil';
import { DateFormatter } from './DateFormatter';
import { InterventionRequestMapper } from './InterventionRequestMapper';
import { InterventionRequestUtil } from './InterventionRequestUtil';
import { MeetingUtil } from './MeetingUtil';

/**
 * Active and without dates, unless `changes` says otherwise. The spread comes last, so that a case
 * can also replace the id, the version or the act.
 */
const request = (changes: Partial<InterventionRequest> = {}): InterventionRequest => ({
  resourceId: 'request',
  version: 1,
  patientResourceId: 'patient',
  code: anIntervention().code,
  status: InterventionRequestStatus.ACTIVE,
  ...changes,
});

/**
 * `medicationName` tells which medicine it is, while `codeText` is the text that the expectations
 * look for. Two doses of one medicine thus share a name and differ in text.
 */
const medication = (codeText: string, medicationName: string): Activity => ({
  codeText,
  medicationRequest: { patientResourceId: 'patient', medicationName, deleted: false },
});

beforeEach(() => setAppLanguage('en'));
afterEach(() => setAppLanguage('nl'));

// A unit without a period reads as every single unit, but a period without a unit gives no
// frequency. Passing `false` leaves out the count.
test.each([
  [{ period: 2, periodUnit: PeriodUnit.DAY, count: 3 }, 'Repeat every 2 days, 3 per day', 'Repeat every 2 days'],
  [{ period: 1, periodUnit: PeriodUnit.WEEK, count: 2 }, 'Repeat every week, 2 per week', 'Repeat every week'],
  [{ periodUnit: PeriodUnit.WEEK }, 'Repeat every week', 'Repeat every week'],
  [{ period: 2, count: 3 }, 'No frequency listed', 'No frequency listed'],
  [{}, 'No frequency listed', 'No frequency listed'],
])('describes the frequency of %o', (frequency, full, short) => {
  expect(InterventionRequestUtil.calculateFrequency(request(frequency))).toBe(full);
  expect(InterventionRequestUtil.calculateFrequency(request(frequency), false)).toBe(short);
});

test('a proposal repeats when it has a period and its unit', () => {
  // Only the second proposal has a unit beside its period, so only that one repeats.
  const content = [request({ period: 2 }), request({ period: 2, periodUnit: PeriodUnit.WEEK })];
  const answer = { pageable: { page: 1, size: 25 }, page: { content, hasMore: false, totalCount: 2 } };
  const types = InterventionRequestMapper.mapApiResponseToView(answer).page.content.map(item => item.frequencyType);
  expect(types).toEqual(['NON_REPEATING', 'REPEATING']);
});

// Of the prescriptions only `first` is left: one is complete, `CLEANSING` has no medication, and
// `again` names Isobetadine a second time. The plan's own activity gets `editable`, the one from a
// prescription doesn't.
test('treatments are the medications of active requests, each once, then the plan’s own', () => {
  const first = medication('first', 'Isobetadine');
  const own = { codeText: 'BANDAGING' };
  expect(CarePlanUtil.getTreatments()).toEqual([]);
  expect(
    CarePlanUtil.getTreatments({
      resourceId: 'plan',
      status: CarePlanStatus.ACTIVE,
      category: CarePlanCategory.REGULAR,
      interventionRequests: [
        request({ status: InterventionRequestStatus.COMPLETE, activities: [medication('done', 'Flammazine')] }),
        request({ activities: [{ codeText: 'CLEANSING' }, first] }),
        request({ activities: [medication('again', 'Isobetadine')] }),
        request(),
      ],
      activities: [own],
    }),
  ).toEqual([first, { ...own, editable: true }]);
});

/**
 * Differs from the default act in its code only, to show when prescriptions for two acts influence
 * each other.
 */
const otherAct = { ...anIntervention().code, code: 'OTHER' };
/**
 * Day 0 is today, a negative offset lies in the past.
 */
const day = (offset: number) => DateFormatter.formatToInternationalDate(addDays(new Date(), offset));

// The last column holds the indexes of the prescriptions that must be shown. An ended one gives
// way to a current one for the same act or with the same medicine: Novarapid disappears beside
// Insulare for its act, but Heprasol stays, since both its act and its name differ. A prescription
// that ends today still counts as current. When all have ended, the one that ended last is shown:
// day -3, not day -9.
test.each<[string, Partial<InterventionRequest>[], number[]]>([
  ['the dose that was prescribed last', [{ startDate: day(-30) }, { startDate: day(-2) }], [1]],
  ['none that begins tomorrow', [{ startDate: day(-30), endDate: day(0) }, { startDate: day(1) }], [0]],
  ['what has ended while its renewal is on the way', [{ endDate: day(-3) }, { endDate: day(-9) }], [0]],
  [
    'no other medicine for the same act that has ended',
    [{ endDate: day(-1), activities: [medication('0', 'Novarapid')] }, { endDate: day(5) }],
    [1],
  ],
  [
    'an ended medicine for another act, in the order of the list',
    [{ startDate: day(-9) }, { endDate: day(-1), activities: [medication('1', 'Heprasol')], code: otherAct }],
    [0, 1],
  ],
  [
    'the dose that still counts, not a temporary one for another act',
    [{ startDate: day(-90) }, { startDate: day(-9), endDate: day(-2), code: otherAct }],
    [0],
  ],
])('of several prescriptions, the treatments show %s', (_, prescriptions, shown) => {
  // The index becomes the text of the dose, so that the result can be read back as numbers. A case
  // with its own `activities` replaces that text and therefore has to repeat its index, as '0' and
  // '1' do above.
  const requests = prescriptions.map((changes, index) =>
    request({ activities: [medication(String(index), 'Insulare')], ...changes }),
  );
  const texts = InterventionRequestUtil.getTreatments(requests).map(({ codeText }) => Number(codeText));
  expect(texts).toEqual(shown);
});

/**
 * Names the medicine without an activity, so a prescription with only this has no dose text to
 * show.
 */
const named = [medication('', 'Insulare').medicationRequest!];

// Most cases give only an id, and the dose comes from the listed prescription with that id.
// Version 2 of `noon` brings its own 8 units, which win over the listed 12. `replaced` ended on
// day -9 and `stopped` is complete, so the doses of `noon` and `evening` take their place. `not
// yet renewed` ended yesterday, but no dose has started since, so its 4 units stay. An act that
// only names Insulare hides the other doses of it while it is current; once it has ended, the 6
// units return.
test.each<[Partial<InterventionRequest>, string[]]>([
  [{ resourceId: 'noon' }, ['12 units', 'for anaemia']],
  [{ resourceId: 'noon', version: 2, activities: [medication('8 units', 'Insulare')] }, ['8 units', 'for anaemia']],
  [{ resourceId: 'evening' }, ['6 units', 'for anaemia']],
  [{ resourceId: 'tomorrow' }, ['9 units', 'for anaemia']],
  [{ resourceId: 'not yet renewed' }, ['4 units', 'for anaemia']],
  [{ resourceId: 'replaced' }, ['12 units', '6 units', 'for anaemia']],
  [{ resourceId: 'stopped' }, ['12 units', '6 units', 'for anaemia']],
  [{ resourceId: 'named only', medicationRequests: named }, ['for anaemia']],
  [
    { resourceId: 'named only', medicationRequests: named, startDate: day(-1), endDate: day(-1) },
    ['for anaemia', '6 units'],
  ],
])('beside an act, its own dose comes first, or what has followed it: %o', (own, shown) => {
  const { COMPLETE } = InterventionRequestStatus;
  // All doses are of the same medicine for the same act, so only their dates and status set them
  // apart.
  const dose = (resourceId: string, codeText: string, changes: Partial<InterventionRequest>) =>
    request({ resourceId, activities: [medication(codeText, 'Insulare')], ...changes });
  // The Ferrosan comes first in this list, yet second or later in most expectations, which proves
  // that the act's own dose is moved to the front.
  const requests = [
    request({ resourceId: 'other', code: otherAct, activities: [medication('for anaemia', 'Ferrosan')] }),
    dose('stopped', '3 units', { startDate: day(-30), status: COMPLETE }),
    dose('replaced', '5 units', { startDate: day(-30), endDate: day(-9) }),
    dose('not yet renewed', '4 units', { startDate: day(-2), endDate: day(-1) }),
    dose('noon', '12 units', { startDate: day(-9) }),
    dose('evening', '6 units', { startDate: day(-2) }),
    dose('tomorrow', '9 units', { startDate: day(1) }),
  ];
  const texts = InterventionRequestUtil.getTreatmentsOfAct(requests, request(own)).map(({ codeText }) => codeText);
  expect(texts).toEqual(shown);
});

// Members of the care team come before relatives. A missing first name leaves the space after the
// last name, hence the one at the end of "Peeters ".
test('a meeting names its participants', () => {
  expect(MeetingUtil.getParticipantsString({})).toBe('/');
  expect(
    MeetingUtil.getParticipantsString({
      careTeamParticipants: [{ practitioner: { lastName: 'Claes', firstName: 'Lies' } }],
      relatedPersonParticipants: [{ lastName: 'Peeters' }],
    }),
  ).toBe('Claes Lies, Peeters ');
});
