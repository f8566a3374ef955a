/*
 * Gives three wounds a course of healing by adding measurements and photos to treatments already
 * in the store. For each wound, `evaluate` gathers the executed visits that treated it, works out
 * from the place in that list how far the wound has healed, and stores values and sometimes a
 * document, which the visit then refers to. The visits must be added first: without them the list
 * is empty and nothing is written, with no error.
 */
import { VISITS } from '../kinds.ts';
import type { Store } from '../Store.ts';
import { addDocument, photo } from './addDocument.ts';
import { CLAES_WOUNDS, LEMAIRE_WOUND } from './carePlanIds.ts';
import { executedVisits, addValues } from './observations.ts';
import { ROLES } from './people.ts';
import type { Values } from './vitalSigns.ts';

type Size = readonly [length: number, width: number, depth: number];

/** Each wound has four drawings, from its worst state to nearly closed. */
const STAGES: readonly Values[] = [
  { W4: 'Veel', W5: 'Licht', W6: 'Geel beslag, randen rood en warm.' },
  { W4: 'Matig', W5: 'Licht', W6: 'Minder beslag, de wondbodem wordt rood.' },
  { W4: 'Matig', W5: 'Geen' },
  { W4: 'Weinig', W5: 'Geen', W6: 'Nieuwe huid vanaf de randen.' },
];

const toTenth = (value: number) => Math.round(value * 10) / 10;

interface Healing {
  wound: string;
  /** The start of the four drawings' file names. */
  drawings: string;
  /**
   * The size at the oldest end of the treatments; `to` is the size at the newest end.
   */
  from: Size;
  to: Size;
}

/** Adds an evaluation to every other treatment, and a photo to half of these. */
function evaluate(store: Store, { wound, drawings, from, to }: Healing) {
  const treatments = executedVisits(store, 'WO_COMPLEX_1').flatMap(visit =>
    visit.interventions
      .filter(({ woundConditionResourceId }) => woundConditionResourceId === wound)
      .map(({ resourceId = '' }) => ({ visit, interventionResourceId: resourceId })),
  );
  treatments.forEach(({ visit, interventionResourceId }, index) => {
    // This also passes over index 0, where `healed` is 1 and `stage` would be 4, one past the last
    // entry of `STAGES`.
    if (index % 2 === 0) {
      return;
    }
    const { resourceId: visitResourceId, executor: author = ROLES.MARIJKE, executionDateTime = '' } = visit;
    const patientResourceId = visit.patient.resourceId;
    // Index 0 counts as the most healed, so the list must come newest first. Of 24 treatments,
    // index 9 gives 1 - 9/24 = 0.625: stage 2, and for the heel a length of 3.1 - 2.4 * 0.625 =
    // 1.6.
    const healed = 1 - index / treatments.length;
    const stage = Math.floor(healed * STAGES.length);
    const [W1 = 0, W2 = 0, W3 = 0] = from.map((size, at) => toTenth(size + ((to[at] ?? 0) - size) * healed));
    addValues(
      store,
      interventionResourceId,
      { W1, W2, W3, ...STAGES[stage] },
      {
        patientResourceId,
        startDate: executionDateTime,
        visitResourceId,
        interventionResourceId,
        category: 'procedure',
        author,
      },
    );
    // Takes indexes 1, 5, 9 and so on. The file names count from 1, so stage 2 of the heel uses
    // 'heel3'.
    if (index % 4 === 1) {
      const { resourceId } = addDocument(store, {
        patientResourceId,
        registrationDate: executionDateTime,
        type: 'NURSE_WOUND_EVALUATION',
        title: 'Evaluatie van de wonde',
        name: interventionResourceId,
        files: [photo('wonde.jpeg', `${drawings}${stage + 1}`)],
        author,
        owner: author,
        interventionResourceId,
        encounterReferableItem: { type: 'VISIT', reference: visitResourceId },
      });
      // The visit may have changed since: it can be about two wounds.
      const stored = store.find(VISITS, visitResourceId) ?? visit;
      // Keeps the documents that the visit already has, such as a photo of the other wound.
      const documentResourceIds = [...(stored.documentResourceIds ?? []), resourceId];
      store.amend(VISITS, { ...stored, documentResourceIds });
    }
  });
}

export function addWoundEvaluations(store: Store) {
  evaluate(store, { wound: LEMAIRE_WOUND, drawings: 'ankle', from: [3.6, 2.5, 0.6], to: [2, 1.5, 0.3] });
  evaluate(store, { wound: CLAES_WOUNDS.SACRUM, drawings: 'sacrum', from: [5.4, 3.9, 1.2], to: [2.3, 1.7, 0.4] });
  evaluate(store, { wound: CLAES_WOUNDS.HEEL, drawings: 'heel', from: [3.1, 2.7, 0.5], to: [0.7, 0.5, 0.1] });
}
