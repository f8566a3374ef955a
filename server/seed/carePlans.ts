/*
 * Seeds the store with the care plans of four named patients and with the problems, wounds, goals
 * and results that belong to them. Inside addCarePlans, small helpers share the store and the
 * clock and build the tree from the top down: a plan is created first, then problems and wounds
 * with its id, then goals, then results. A parent therefore has to be created before its children.
 * Days are offsets handed to the clock, so -430 stands for 430 days ago. Ids come from fixed names
 * through seedId, so two records of the same kind need different names.
 */
import type { Goal } from '../../App/foundation/records/Goal.ts';
import type { NurseCondition } from '../../App/foundation/records/NurseCondition.ts';
import type { Patient } from '../../App/foundation/records/Patient.ts';
import type { Result } from '../../App/foundation/records/Result.ts';
import type { WoundCondition } from '../../App/foundation/records/WoundCondition.ts';
import type { Clock } from '../Clock.ts';
import { CARE_PLANS, GOALS, NURSE_CONDITIONS, RESULTS, WOUND_CONDITIONS } from '../kinds.ts';
import type { PatientCarePlan } from '../kinds.ts';
import type { Store, Stored } from '../Store.ts';
import { CLAES_WOUNDS, GOOSSENS_PLAN, LEMAIRE_WOUND, WOUND_PLANS } from './carePlanIds.ts';
import { seedId } from './numbers.ts';
import { namedPatients } from './patients.ts';
import { ROLES } from './people.ts';
import { medication } from './prescriptions.ts';
import { VALUE_SETS } from './referenceData.ts';

/** A choice from one of the reference lists, as the app stores it. */
const chosen = (system: string, code: string) => {
  // An unknown system or code raises no error: the code itself becomes the text. A mistyped code
  // therefore shows up in the app as a bare code instead of a Dutch description.
  const display = VALUE_SETS[system]?.find(concept => concept.code === code)?.texts.nl ?? code;
  return { codeText: display, code: [{ system, code, display, userSelected: true }] };
};

/**
 * Besides the shorthand fields, other fields of a goal may be given here; they replace the
 * defaults that addGoal fills in. The results are left out of the Partial because they are written
 * as short tuples.
 */
interface GoalSeed extends Partial<Omit<Goal, 'results'>> {
  code: string;
  day: number;
  /**
   * The position in this list decides the id and the author of a result, so a new one belongs at
   * the end if the existing ones have to keep theirs.
   */
  results?: [day: number, status: Result['status'], note?: string][];
}

/**
 * Works like GoalSeed: code, day and goals are consumed by addProblem, and what remains is spread
 * over its defaults.
 */
interface ProblemSeed extends Partial<NurseCondition> {
  code: string;
  day: number;
  goals?: GoalSeed[];
}

/**
 * Takes the patients from namedPatients instead of reading them from the store, so only their ids
 * end up in the plans.
 */
export function addCarePlans(store: Store, clock: Clock) {
  const { GOOSSENS, LEMAIRE, DECLERCQ, CLAES } = namedPatients(clock);

  // The fields in others are spread last and win over the defaults, which is how a plan becomes
  // WOUNDCARE or ARCHIVED. The stored record is returned because addProblem, addWound and addGoal
  // need its id and its patient's id.
  const plan = (
    { resourceId: patientResourceId }: Patient,
    resourceId: string,
    title: string,
    day: number,
    others: Partial<PatientCarePlan> = {},
  ) =>
    store.create(CARE_PLANS, {
      resourceId,
      patientResourceId,
      title,
      status: 'ACTIVE',
      category: 'REGULAR',
      startDate: clock.day(day),
      ...others,
    });
  // The fields that goals, results, problems and wounds have in common. It is spread first in each
  // record, so later fields can replace it, and the author is the owner too. The const assertion
  // keeps C6 a literal type, where a plain string would be too wide.
  const item = (day: number, author = ROLES.MARIJKE) => ({
    registrationDate: clock.day(day),
    language: 'nl',
    author,
    owner: author,
    confidentiality: 'C6' as const,
  });

  /** The ids are derived from `name`. A goal without a problem belongs to the whole plan. */
  const addGoal = (
    { resourceId: carePlanResourceId, patientResourceId }: Stored<PatientCarePlan>,
    name: string,
    { code, day, results = [], ...others }: GoalSeed,
    nurseConditionResourceId?: string,
  ) => {
    // The same choice fills both identification and description, so the two agree unless the seed
    // overrides one of them.
    const identification = chosen('mv-objective-codes-lorvek', code);
    const { resourceId: goalResourceId } = store.create(GOALS, {
      ...item(day),
      resourceId: seedId(`goal/${name}`),
      patientResourceId,
      carePlanResourceId,
      nurseConditionResourceId,
      identification,
      description: identification.codeText,
      lifeCycleStatus: 'ACTIVE',
      startDate: clock.day(day),
      ...others,
    });
    // The first result has no number in its id and the authors alternate. Three results of
    // goossens/sugar get the names goossens/sugar, goossens/sugar1 and goossens/sugar2, by
    // MARIJKE, PIETER and MARIJKE again.
    results.forEach(([resultDay, status, note], index) =>
      store.create(RESULTS, {
        ...item(resultDay, index % 2 === 0 ? ROLES.MARIJKE : ROLES.PIETER),
        resourceId: seedId(`result/${name}${index || ''}`),
        patientResourceId,
        goalResourceId,
        date: clock.day(resultDay),
        status,
        note,
      }),
    );
  };
  // The goals are taken out of the seed before the rest is spread, so they become records of their
  // own instead of a field of the problem.
  const addProblem = (
    carePlan: Stored<PatientCarePlan>,
    name: string,
    { code, day, goals = [], ...others }: ProblemSeed,
  ) => {
    const identification = chosen('mv-condition-codes-lorvek', code);
    const { resourceId } = store.create(NURSE_CONDITIONS, {
      ...item(day),
      resourceId: seedId(`nurseCondition/${name}`),
      patientResourceId: carePlan.patientResourceId,
      carePlanResourceId: carePlan.resourceId,
      category: [{ code: 'problem-list-item' }],
      identification,
      description: identification.codeText,
      clinicalStatus: 'ACTIVE',
      verificationStatus: 'CONFIRMED',
      onsetDate: clock.day(day),
      treatedInCooperation: false,
      ...others,
    });
    // Runs after the problem is stored, because each goal points to its id. Goals are numbered
    // like results: the two of claes/skin are named claes/skin and claes/skin1.
    goals.forEach((goal, index) => addGoal(carePlan, `${name}${index || ''}`, goal, resourceId));
  };

  // Unlike addProblem, it takes a finished id, so that other seed modules can refer to the same
  // wound through carePlanIds.ts. The three codes are looked up in three different lists, so their
  // order in the tuple matters.
  const addWound = (
    carePlan: Stored<PatientCarePlan>,
    resourceId: string,
    [type, site, origin]: [type: string, site: string, origin: string],
    day: number,
    others: Partial<WoundCondition> = {},
  ) => {
    const identification = chosen('mv-wound-type', type);
    store.create(WOUND_CONDITIONS, {
      ...item(day),
      resourceId,
      patientResourceId: carePlan.patientResourceId,
      carePlanResourceId: carePlan.resourceId,
      category: [{ code: 'encounter-diagnosis' }],
      identification,
      location: chosen('mv-body-site', site),
      cause: chosen('mv-wound-origin', origin),
      clinicalStatus: 'ACTIVE',
      onsetDate: clock.day(day),
      treatedInCooperation: false,
      description: identification.codeText,
      ...others,
    });
  };

  const ankle = plan(LEMAIRE, WOUND_PLANS.LEMAIRE, 'Wondzorg linkerenkel', -430, {
    category: 'WOUNDCARE',
    activities: [{ codeText: 'COMPRESSION', editable: true }],
  });
  // The onset given here replaces the default of -430, so the wound began two days before it was
  // registered.
  addWound(ankle, LEMAIRE_WOUND, ['LEG_ULCER', 'INNER_ANKLE_LEFT', 'VENOUS'], -430, { onsetDate: clock.day(-432) });
  addProblem(ankle, 'lemaire/skin', {
    code: 'N11',
    day: -430,
    goals: [{ code: 'D10', day: -430, results: [[-60, 'PARTIALLY_SUCCESSFUL', 'Wordt elke maand kleiner.']] }],
  });
  // The returned plan is not kept, since nothing is attached to it.
  plan(DECLERCQ, WOUND_PLANS.DECLERCQ, 'Eenvoudige wondzorg', -1, { category: 'WOUNDCARE' });

  // Has one activity in free text and one that carries a medication request, which needs the
  // patient's id as well.
  const safeAtHome = plan(GOOSSENS, GOOSSENS_PLAN, 'Veilig thuis blijven', -430, {
    activities: [
      { codeText: 'Samen wandelen in de tuin', editable: true },
      {
        codeText: 'Bloeddruk',
        editable: true,
        medicationRequest: medication(
          GOOSSENS.resourceId,
          'Cardolix 5 mg',
          '1 tablet',
          'Cardolix 5 mg, elke ochtend één tablet',
        ),
      },
    ],
  });
  // Registered 370 days after its plan began: a problem has its own day and does not inherit that
  // of the plan.
  addProblem(safeAtHome, 'goossens', {
    code: 'N01',
    day: -60,
    dueToText: 'Duizelig bij het opstaan',
    goals: [
      { code: 'D01', day: -60, results: [[-30, 'PARTIALLY_SUCCESSFUL', 'Eén keer gestruikeld, zonder letsel.']] },
    ],
  });

  // The status replaces the default ACTIVE. Day -700 comes back as the end of the plan, of its
  // problem and of its goal, and as the day of the last result; change them together to keep the
  // story consistent.
  const recovery = plan(GOOSSENS, seedId('carePlan/goossens/archived'), 'Herstel na de heupbreuk', -900, {
    status: 'ARCHIVED',
    endDate: clock.day(-700),
    activities: [{ codeText: 'COMPRESSION' }],
  });
  addProblem(recovery, 'goossens/hip', {
    code: 'N02',
    day: -900,
    clinicalStatus: 'RESOLVED',
    abatementDate: clock.day(-700),
    goals: [
      {
        code: 'D02',
        day: -890,
        lifeCycleStatus: 'COMPLETED',
        endDate: clock.day(-700),
        results: [
          [-820, 'PARTIALLY_SUCCESSFUL', 'Stapt met de rollator tot in de keuken.'],
          [-700, 'SUCCESSFUL', 'Stapt met een stok door het hele huis.'],
        ],
      },
    ],
  });

  // A problem, a goal and a result in each possible state.
  const health = plan(GOOSSENS, seedId('carePlan/goossens/health'), 'Gezond en goed omringd', -250);
  // The only goal here with three results, running from unsuccessful to successful. The middle one
  // has no note, so its note is undefined.
  addProblem(health, 'goossens/sugar', {
    code: 'N14',
    day: -250,
    dueToText: 'Diabetes type 2',
    evidenceText: 'Waarden tussen 90 en 210 mg/dl',
    treatedInCooperation: true,
    goals: [
      {
        code: 'D13',
        day: -250,
        results: [
          [-190, 'UNSUCCESSFUL', 'Te hoog na het weekend.'],
          [-120, 'PARTIALLY_SUCCESSFUL'],
          [-25, 'SUCCESSFUL', 'Drie weken na elkaar binnen de grenzen.'],
        ],
      },
    ],
  });
  addProblem(health, 'goossens/drinking', {
    code: 'N10',
    day: -200,
    clinicalStatus: 'RESOLVED',
    abatementDate: clock.day(-90),
    goals: [
      { code: 'D09', day: -200, lifeCycleStatus: 'COMPLETED', endDate: clock.day(-90), results: [[-90, 'SUCCESSFUL']] },
    ],
  });
  addProblem(health, 'goossens/sleep', {
    code: 'N16',
    day: -180,
    clinicalStatus: 'REMISSION',
    goals: [
      {
        code: 'D14',
        day: -180,
        lifeCycleStatus: 'ON_HOLD',
        results: [[-150, 'NOT_APPLICABLE', 'Had die week griep: niet te beoordelen.']],
      },
    ],
  });
  // This goal has no results: the list defaults to empty and addGoal then stores the goal alone.
  addProblem(health, 'goossens/pain', {
    code: 'N07',
    day: -140,
    clinicalStatus: 'RECURRENCE',
    dueToText: 'Artrose van de knie',
    note: 'Vooral bij koud en nat weer.',
    goals: [{ code: 'D07', day: -140 }],
  });
  // Without goals in the seed, only the problem itself is stored.
  addProblem(health, 'goossens/alone', { code: 'N20', day: -100, clinicalStatus: 'RELAPSE' });
  // REFUTED replaces the default CONFIRMED, so this is a problem that turned out not to exist.
  addProblem(health, 'goossens/swallowing', {
    code: 'N22',
    day: -95,
    clinicalStatus: 'INACTIVE',
    verificationStatus: 'REFUTED',
    note: 'Nagekeken door de logopedist: niets gevonden.',
  });
  // These two goals skip addProblem, so their nurseConditionResourceId stays undefined. They need
  // names of their own, because no problem supplies one.
  addGoal(health, 'goossens/medication', { code: 'D15', day: -80, results: [[-20, 'SUCCESSFUL']] });
  addGoal(health, 'goossens/visitors', { code: 'D16', day: -80, lifeCycleStatus: 'ON_HOLD' });

  const pressure = plan(CLAES, WOUND_PLANS.CLAES, 'Wondzorg stuit en hiel', -98, {
    category: 'WOUNDCARE',
    activities: [{ codeText: 'Om de drie uur van houding veranderen', editable: true }],
  });
  // Both wounds hang under the same plan and differ in id, type and site.
  addWound(pressure, CLAES_WOUNDS.SACRUM, ['PRESSURE_ULCER_3', 'SACRUM', 'PRESSURE'], -98, {
    treatedInCooperation: true,
    note: 'Ontstaan tijdens de weken in bed.',
  });
  addWound(pressure, CLAES_WOUNDS.HEEL, ['PRESSURE_ULCER_2', 'HEEL_LEFT', 'PRESSURE'], -98);
  addProblem(pressure, 'claes/skin', {
    code: 'N12',
    day: -98,
    dueToText: 'Ligt en zit veel',
    goals: [
      { code: 'D11', day: -98, results: [[-40, 'PARTIALLY_SUCCESSFUL', 'Geen nieuwe wonden.']] },
      { code: 'D12', day: -98, results: [[-40, 'SUCCESSFUL']] },
    ],
  });
  // Uses the name claes/closed because claes/skin and claes/skin1 are already taken by the goals
  // of the problem above.
  addGoal(pressure, 'claes/closed', { code: 'D10', day: -98 });
}
