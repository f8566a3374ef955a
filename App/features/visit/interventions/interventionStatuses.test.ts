/*
 * Tests how marking an act changes the list of acts, and how supervision comes and goes with the
 * wound care it stands in for. The fixtures share one care plan and one wound, so that supervision
 * and wound care are linked unless a test changes one of those ids. The functions return new
 * lists, which lets the tests reuse the same acts.
 */
import { expect, it } from 'vitest';

import { InterventionStatus } from '#/foundation/codes/InterventionStatus';
import { anIntervention, id } from '#/foundation/records/fixtures';
import type { Intervention } from '#/foundation/records/Intervention';
import { getPressedStatus, markAllInterventions, markIntervention } from './interventionStatuses';
import { VisitWoundCareService } from './VisitWoundCareService';

const { EXECUTED, NOT_EXECUTED, PLANNED } = InterventionStatus;

/**
 * The id follows from the code, so two acts with the same code would be the same act to
 * `markIntervention`.
 */
const act = (code: string, changes: Partial<Intervention> = {}) =>
  anIntervention({ resourceId: id(code), code: { ...anIntervention().code, code }, ...changes });

const ofPlan = { carePlanResourceId: id('plan'), woundConditionResourceId: id('wound') };
const supervision = act('WO_TOE_EEN_1', { ...ofPlan, status: EXECUTED });
const woundCare = act('WO_EENVOUD_1', { ...ofPlan, status: NOT_EXECUTED });
const toilet = act('TOILET_1');
const injection = act('INJECTION_1');

const statuses = (interventions: Intervention[]) => interventions.map(({ code, status }) => [code.code, status]);

it('marks the act that was pressed, also when supervision before it leaves the list', () => {
  // The wound care moves from position 1 to 0 when the supervision goes. The act is matched by
  // `resourceId`, so the toilet act that takes over position 1 stays planned.
  const marked = markIntervention([supervision, woundCare, toilet], woundCare, EXECUTED);
  expect(statuses(marked)).toEqual([
    ['WO_EENVOUD_1', EXECUTED],
    ['TOILET_1', PLANNED],
  ]);
  // Only the executed status removes supervision.
  expect(markIntervention([supervision, woundCare], woundCare, PLANNED)).toHaveLength(2);
});

it('keeps the supervision of one wound when another wound of the same care plan is treated', () => {
  const ofOther = { woundConditionResourceId: id('other wound') };
  const otherCare = { ...woundCare, ...ofOther };
  // Same care plan but another wound, so both acts stay.
  expect(markIntervention([supervision, otherCare], otherCare, EXECUTED)).toHaveLength(2);
  // A wound that is recorded only now.
  const newCare = { ...woundCare, woundConditionResourceId: undefined };
  // An act without a wound would match any supervision of its plan. The chosen wound is merged in
  // before the comparison, and because it is another one, the supervision stays.
  expect(markIntervention([supervision, newCare], newCare, EXECUTED, ofOther)).toHaveLength(2);
});

it('adds the chosen wound to the marked act, and keeps what has changed in it meanwhile', () => {
  const changedMeanwhile = { ...toilet, woundConditionDescription: 'Brandwonde' };
  // `toilet` is the older copy that was pressed. It only serves to find the act; the fields come
  // from the list.
  const [marked] = markIntervention([changedMeanwhile], toilet, EXECUTED, { woundConditionResourceId: id('wound') });
  expect(marked).toEqual({ ...changedMeanwhile, woundConditionResourceId: id('wound'), status: EXECUTED });
});

it('marks all acts as executed, except blocked ones, and removes the supervision of wound care that is given', () => {
  const acts = [toilet, supervision, woundCare, injection];
  // Comparing by identity works because the blocked acts are filtered from the original list,
  // before any act is copied.
  const isBlocked = (intervention: Intervention) => intervention === injection;
  expect(statuses(markAllInterventions(acts, EXECUTED, isBlocked))).toEqual([
    ['TOILET_1', EXECUTED],
    ['WO_EENVOUD_1', EXECUTED],
    ['INJECTION_1', PLANNED],
  ]);
  // Blocking applies to executing only. Here the blocked act is marked as well, and the
  // supervision stays, so all four acts remain.
  expect(markAllInterventions(acts, NOT_EXECUTED, isBlocked).map(({ status }) => status)).toEqual(
    acts.map(() => NOT_EXECUTED),
  );
});

it('takes a mark back when it is pressed again', () => {
  expect([getPressedStatus(EXECUTED, EXECUTED), getPressedStatus(EXECUTED, NOT_EXECUTED)]).toEqual([
    PLANNED,
    NOT_EXECUTED,
  ]);
});

it('offers supervision once for each wound of a plan, and puts it right after the wound care', () => {
  // Holds the concept for simple wound care only.
  const concepts = { WO_TOE_EEN_1: supervision.code };
  const canAdd = (care: Intervention, others: Intervention[] = []) =>
    VisitWoundCareService.canAddWoToeIntervention(care, [care, ...others], concepts);
  expect(canAdd(woundCare)).toBe(true);
  expect(canAdd(woundCare, [supervision])).toBe(false);
  // Supervision of another wound in the plan doesn't stand in the way.
  expect(canAdd(woundCare, [{ ...supervision, woundConditionResourceId: id('other wound') }])).toBe(true);
  // The prefix leads to the same concept as for `WO_EENVOUD_1`, so it is `VisitUtil` that turns
  // this code down.
  expect(canAdd(act('WO_EENVOUD_2', ofPlan))).toBe(false);
  // Not simple wound care, and `concepts` has no entry for the other kind of supervision.
  expect(canAdd(act('WO_COMPLEX_1', ofPlan))).toBe(false);
  // The code qualifies, but the act belongs to no care plan.
  expect(canAdd(act('WO_EENVOUD_1'))).toBe(false);

  // The wound care is at index 1, so the supervision is inserted at index 2 and the injection
  // moves up to 3.
  const added = VisitWoundCareService.addWoToeIntervention(woundCare, [toilet, woundCare, injection], concepts, {});
  expect(statuses(added).map(([code]) => code)).toEqual(['TOILET_1', 'WO_EENVOUD_1', 'WO_TOE_EEN_1', 'INJECTION_1']);
  // The new act takes over the plan and the wound, which is what links it to the wound care and
  // lets it be removed later.
  expect(added[2]).toMatchObject({ ...ofPlan, status: EXECUTED });
});
