/*
 * Checks which sentences tell the nurse that a visit has changed since she last saw it, and which
 * changes stay silent. Each row lays a few changed fields over the same earlier visit and expects
 * the exact sentences.
 */
import { expect, it } from 'vitest';

import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { aNurse, anIntervention, aVisit } from '#/foundation/records/fixtures';
import type { Document } from '#/foundation/records/Document';
import type { Intervention } from '#/foundation/records/Intervention';
import type { Visit } from '#/foundation/records/Visit';
import { describeNews } from './describeNews';

const give = (description: string) =>
  anIntervention({
    interventionRequest: { medicationRequests: [{ description }] } as Intervention['interventionRequest'],
  });
const photo = { title: 'Been', attachment: [{ fileId: 'been.jpg' }] } as Document;
/**
 * The interventions and the document give each row something to compare: reversing the first or
 * sending the second must not be news.
 */
const before = aVisit({ interventions: [give('12 eenheden'), give('Zalf')], documents: [photo] });
/**
 * Both the order and one dose differ. Descriptions are sorted before they are compared, so only
 * the step from 12 to 6 units counts.
 */
const changedDose = [give('Zalf'), give('6 eenheden')];
/**
 * Another resourceId makes him a different executor, and another first name makes him recognisable
 * in the sentence.
 */
const executor = { ...aNurse, resourceId: 'pieter', practitioner: { ...aNurse.practitioner!, firstName: 'Pieter' } };

// The general sentence appears only with a higher version and no specific news. Changed medication
// is told without a higher version, but not once the visit is executed.
it.each<{ news: unknown[]; change: Partial<Visit>; isPlan?: boolean }>([
  { change: { interventions: before.interventions.toReversed() }, news: [] },
  { change: { version: 2, time: '11:30', documents: [{ ...photo, resourceId: 'sent', attachment: [] }] }, news: [] },
  { change: { version: 2, time: '11:30' }, isPlan: true, news: ['Een collega heeft dit bezoek intussen gewijzigd.'] },
  { change: { version: 2, note: 'Sleutel bij de buren' }, news: ['Een collega heeft dit bezoek intussen gewijzigd.'] },
  {
    change: { version: 2, statusReasonCodeText: 'Overleden' },
    news: ['Een collega heeft dit bezoek intussen gewijzigd.'],
  },
  {
    change: { version: 2, interventions: [...before.interventions, anIntervention({ resourceId: 'added' })] },
    news: ['Een collega heeft dit bezoek intussen gewijzigd.'],
  },
  { change: { interventions: changedDose }, news: ['De medicatie bij dit bezoek is intussen gewijzigd.'] },
  {
    change: { status: VisitStatus.EXECUTED, executor, interventions: changedDose },
    news: ['Claes Pieter heeft dit bezoek intussen uitgevoerd.'],
  },
  {
    change: { version: 2, date: '2026-03-11', executor },
    news: [
      expect.stringMatching(/^Dit bezoek is intussen verplaatst naar .*11/),
      'Dit bezoek is intussen doorgegeven aan Claes Pieter.',
    ],
  },
])('tells $news', ({ change, isPlan, news }) => {
  // Fields that a row doesn't mention are equal on both sides, so the news can only come from its
  // change.
  expect(describeNews({ ...before, ...change }, before, isPlan)).toEqual(news);
});
