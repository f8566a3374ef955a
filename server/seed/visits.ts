/*
 * Stores visits around the clock's today: written-out tours for the days close by, then loops for
 * years of history, and more visits for a larger scale. `addVisits` first prepares acts that share
 * a request or wound, then hands rows of `VisitSeed` to its inner `add`, which fills in whatever a
 * row leaves open and creates the visit. Patients must be in the store before this runs. Visit ids
 * come from day offset, time and patient, so no two rows may share all three.
 */
import type { VisitStatus } from '../../App/foundation/codes/VisitStatus.ts';
import type { IdentityValidation } from '../../App/foundation/records/IdentityValidation.ts';
import type { Intervention } from '../../App/foundation/records/Intervention.ts';
import type { Patient } from '../../App/foundation/records/Patient.ts';
import type { PractitionerRole } from '../../App/foundation/records/PractitionerRole.ts';
import type { Clock } from '../Clock.ts';
import { PATIENTS, VISITS } from '../kinds.ts';
import type { PlannedRequest, VisitRecord } from '../kinds.ts';
import { automaticLocation } from '../locations.ts';
import type { Store } from '../Store.ts';
import { CLAES_WOUNDS, GOOSSENS_PLAN, LEMAIRE_WOUND, WOUND_PLANS } from './carePlanIds.ts';
import { seedConcept } from './interventions.ts';
import { seedId } from './numbers.ts';
import { namedPatients, plainPatientId } from './patients.ts';
import { ROLES } from './people.ts';
import { AFTERNOON, tourOf } from './planning.ts';
import { WILGENHOF_ROOM } from './practiceRooms.ts';
import { seedRequests } from './prescriptions.ts';
import { CODE_SYSTEMS } from './referenceData.ts';
import { DECLINING, feverDays, STEADY } from './vitalSigns.ts';

/** Returns the id of a visit, `day` days from today. `time` is "" for a visit without one. */
export const seedVisitId = (day: number, time: string, patient: Pick<Patient, 'recordNumber'>) =>
  seedId(`visit/${day}/${time}/${patient.recordNumber}`);

/**
 * `add` takes `act` and `request` off; the remaining fields go onto the intervention as they are
 * and win over its defaults.
 */
interface ActSeed extends Partial<Intervention> {
  act: string;
  request?: PlannedRequest;
}

/**
 * Ties an act to a planned request. `add` turns the request into its id and, if it has one, the id
 * of its prescription.
 */
const requested = (act: string, request: PlannedRequest, others: Partial<Intervention> = {}): ActSeed => ({
  act,
  request,
  ...others,
});

/** 14 months of older visits, for journal and history. */
const WEEKS_OF_HISTORY = 61;
/** Before that, visits every other week, only to measure. */
const WEEKS_OF_MEASURING = 156;

/**
 * An act given as a plain string has no request and no fields of its own. `fields` overrides what
 * `add` would fill in for the visit.
 */
type VisitSeed = [time: string, patient: Patient, acts: (string | ActSeed)[], fields?: Partial<VisitRecord>];

/**
 * Readings made here differ only in ssin and time; the document type and serial number are the
 * same for each patient.
 */
const chipReading = ({ ssin = '' }: Patient, dateElectronicReadout: string): IdentityValidation => ({
  type: 'CHIP',
  documentType: 'EID_CARD',
  dateElectronicReadout,
  ssin,
  documentSerialNumber: '592000000047',
});

/**
 * The Dutch text is looked up in the reference data. A code that is not found there gives no
 * error, only an undefined `display`.
 */
const reasonCode = (code: string) => ({
  code,
  display: CODE_SYSTEMS['encounter-status-reason']?.find(reason => reason.code === code)?.texts.nl,
  system: 'encounter-status-reason',
  userSelected: true,
});

/**
 * Gives the status of the acts for each status of their visit. A cancelled visit leaves its acts
 * PLANNED, since nothing was carried out. Because of the `Record` type, a new `VisitStatus`
 * doesn't compile until it has an entry here.
 */
const ACT_STATUS: Record<VisitStatus, Intervention['status']> = {
  PLANNED: 'PLANNED',
  CANCELLED: 'PLANNED',
  EXECUTED: 'EXECUTED',
  INVOICED: 'INVOICED',
  INVOICE_ACCEPTED: 'INVOICED',
  LOCKED_FOR_INVOICING: 'LOCKED_FOR_INVOICING',
};

/**
 * `neighbour(0)` is plain patient 5 and `neighbour(14)`, the highest in use, is plain patient 19.
 */
const FIRST_NEIGHBOUR = 5;

/**
 * Three times the number of patients below, so each patient of a full unit gets three visits.
 */
const VISITS_OF_UNIT = 42;
const PATIENTS_OF_UNIT = 14;
/** Mostly past days, because only executed visits have measurements. */
const DAYS_OF_UNIT = [-3, -2, -1, -3, -2, -1, 0, 1];

export function addVisits(store: Store, clock: Clock, scale: number) {
  const patients = namedPatients(clock);
  const { GOOSSENS, JOZEF_PEETERS, GODELIEVE_PEETERS, LEMAIRE, VAN_DEN_BOSSCHE, DESMET, BENHADDOU } = patients;
  const { DECLERCQ, WOUTERS, FRANCOTTE, MAES, CLAES, BAERT } = patients;
  const requests = seedRequests(clock);

  const insulin = requested('INSUL_1', requests.insulin);
  const wound = requested('WO_COMPLEX_1', requests.complexWound, {
    carePlanResourceId: WOUND_PLANS.LEMAIRE,
    woundConditionResourceId: LEMAIRE_WOUND,
  });
  // Has no request, so the act points to the care plan and the wound but to no intervention
  // request.
  const compression = {
    act: 'COMPR_1',
    carePlanResourceId: WOUND_PLANS.CLAES,
    woundConditionResourceId: CLAES_WOUNDS.HEEL,
  };
  // Makes one act for each wound, both under the same request, so that a single visit treats two
  // wounds.
  const pressureUlcers = [CLAES_WOUNDS.SACRUM, CLAES_WOUNDS.HEEL].map(woundConditionResourceId =>
    requested('WO_COMPLEX_1', requests.pressureUlcers, {
      carePlanResourceId: WOUND_PLANS.CLAES,
      woundConditionResourceId,
    }),
  );
  const injection = requested('INJ_SC_1', requests.injections);
  // Here the prescription is only described by its `subType`; without a request, the act gets no
  // prescription id.
  const paperInjection = { act: 'INJ_SC_1', prescriptionInfo: { subType: 'PAPER_NURSE_PRESCRIPTION' as const } };
  const oralEyeDrops = { act: 'EYE_1', prescriptionInfo: { subType: 'ORAL_NURSE_PRESCRIPTION' as const } };

  // Creates one visit for each row, all for the same nurse and day. A row with "" as time must
  // stay planned, or bring its own `executionDateTime`, because the default is put together from
  // that time.
  const add = (day: number, nurse: PractitionerRole, seeds: VisitSeed[]) =>
    seeds.forEach(([time, patient, acts, fields = {}]) => {
      const date = clock.day(day);
      const resourceId = seedVisitId(day, time, patient);
      // Today counts as not yet done: a visit at day 0 is PLANNED, however early its time, unless
      // its row says otherwise.
      const { status = day < 0 ? 'EXECUTED' : 'PLANNED' } = fields;
      // Invoiced and locked visits count as done too, so they keep their execution time and
      // identity check.
      const isDone = status !== 'PLANNED' && status !== 'CANCELLED';
      // The order of the spreads matters. `fields` comes after the defaults for done visits, so
      // GOOSSENS, planned today at 07:00, gets 07:12:00 as execution time, and the chip reading
      // uses the same value. `interventions` comes last and is always built from `acts`.
      store.create(VISITS, {
        resourceId,
        patient,
        date,
        time: time || undefined,
        timePinned: Boolean(time),
        language: 'nl',
        status,
        executor: nurse,
        exceptionalEventType: 'NONE',
        location: automaticLocation(store, patient, date),
        ...(isDone && {
          executionDateTime: `${date}T${time}:00`,
          encounterResourceId: seedId(`encounter/${resourceId}`),
          identityValidation: patient.ssin
            ? chipReading(patient, fields.executionDateTime ?? `${date}T${time}:00`)
            : undefined,
        }),
        ...fields,
        interventions: acts.map((each, index) => {
          const { act, request, ...others } = typeof each === 'string' ? { act: each } : each;
          // The index is part of the id because a visit can hold the same act twice, as with
          // `pressureUlcers`. `others` is spread last, so a single act can be NOT_EXECUTED in an
          // executed visit.
          return {
            resourceId: seedId(`intervention/${index}/${resourceId}`),
            code: seedConcept(act),
            status: ACT_STATUS[status],
            ...(isDone && { executor: nurse, responsibleNurse: fields.supervisingNurse ?? nurse }),
            interventionRequestResourceId: request?.resourceId,
            prescriptionResourceId: request?.prescription?.resourceId,
            ...others,
          };
        }),
      });
    });

  const { MARIJKE, PIETER, JORIS, FATIMA, NATHALIE, RUTH, LIEN } = ROLES;
  // Only fits rows of day 0, because the date is always today's. The time needs its seconds, as in
  // '07:12:00'.
  const executedAt = (time: string) => ({ status: 'EXECUTED' as const, executionDateTime: `${clock.today()}T${time}` });
  const inPracticeRoom = { location: WILGENHOF_ROOM };
  /** Ordinary patients, for the colleagues' visits. */
  const neighbour = (index: number) => {
    const patient = store.find(PATIENTS, plainPatientId(FIRST_NEIGHBOUR + index));
    if (!patient) {
      throw new Error('Patients must be added before their visits.');
    }
    return patient;
  };
  // For a done visit, `add` would also make this nurse responsible for the acts. The visits that
  // use it here are planned, so they only carry the supervisor.
  const supervised = { supervisingNurse: MARIJKE };

  // The day is under way: the first two visits are executed, one with a chip reading and one with
  // a manual entry, and the others are still planned, except for a cancelled one.
  add(0, MARIJKE, [
    ['07:00', GOOSSENS, [insulin, 'PARAM_1'], executedAt('07:12:00')],
    [
      '07:30',
      JOZEF_PEETERS,
      ['TOILET_1', { act: 'COMPR_1', status: 'NOT_EXECUTED', note: 'De kousen waren nog in de was.' }],
      {
        ...executedAt('07:41:00'),
        identityValidation: {
          type: 'MANUAL',
          documentType: 'EID_CARD',
          ssin: JOZEF_PEETERS.ssin,
          reasonManualInput: 'READER_UNAVAILABLE',
          documentSerialNumber: '592000000148',
        },
      },
    ],
    ['07:50', GODELIEVE_PEETERS, ['TOILET_1']],
    ['08:30', LEMAIRE, [wound]],
    ['09:00', VAN_DEN_BOSSCHE, [paperInjection]],
    ['09:30', DESMET, ['MEDIC_1']],
    ['10:00', BENHADDOU, [oralEyeDrops]],
    [
      '10:30',
      DECLERCQ,
      [requested('WO_EENVOUD_1', requests.simpleWound, { carePlanResourceId: WOUND_PLANS.DECLERCQ })],
    ],
    ['11:15', WOUTERS, ['CATH_1'], inPracticeRoom],
    ['', FRANCOTTE, [injection, 'PARAM_1'], { tourResourceId: tourOf(AFTERNOON).resourceId }],
    ['13:30', MAES, ['MEDIC_1'], { status: 'CANCELLED', statusReasonCodes: [reasonCode('PATIENT_ABSENT')] }],
    ['18:30', GOOSSENS, [insulin]],
  ]);
  add(0, PIETER, [
    ['08:00', CLAES, ['TOILET_1', compression]],
    ['08:45', BAERT, ['PARAM_1']],
    ['19:00', JOZEF_PEETERS, ['COMPR_1']],
  ]);
  add(0, JORIS, [
    ['09:15', FRANCOTTE, ['TOILET_1']],
    ['17:45', CLAES, ['MEDIC_1']],
  ]);
  add(0, FATIMA, [
    ['07:15', DECLERCQ, ['TOILET_1'], supervised],
    ['08:15', DESMET, ['TOILET_1'], supervised],
    ['09:45', CLAES, ['COMPR_1'], supervised],
    // A care assistant may not do this.
    ['10:45', GOOSSENS, [insulin], supervised],
  ]);

  add(0, NATHALIE, [
    ['08:20', neighbour(0), ['TOILET_1', 'COMPR_1']],
    ['12:15', GOOSSENS, ['GLYC/1']],
    ['16:00', LEMAIRE, ['COMPR_1']],
    ['17:15', FRANCOTTE, ['PARAM_1']],
  ]);
  // The fullest files come first, for whoever tries the app in English.
  for (const day of [-4, -3, -2, -1, 0, 1]) {
    // On other days this adds nothing, and the defaults of `add` decide: executed at the planned
    // time in the past, planned tomorrow.
    const early = (time: string) => (day === 0 ? executedAt(time) : {});
    add(day, RUTH, [
      ['07:10', neighbour(5), ['TOILET_1'], early('07:14:00')],
      ['07:40', neighbour(6), ['MEDIC_1', 'GLYC/1'], early('07:43:00')],
      ['08:10', GOOSSENS, ['MEDIC_1', 'COMPR_1']],
      ['08:50', CLAES, ['MEDIC_1', ...(day === 0 ? pressureUlcers : [])]],
      ['09:20', LEMAIRE, ['COMPR_1', 'PARAM_1']],
      ['09:50', neighbour(10), ['TOILET_1', 'COMPR_1']],
      ['10:40', neighbour(11), [paperInjection]],
      ['11:20', neighbour(12), ['MEDIC_1']],
      ['15:10', neighbour(13), ['PARAM_1']],
      ['18:20', neighbour(14), ['MEDIC_1']],
    ]);
  }
  add(1, PIETER, [
    ['08:00', CLAES, ['TOILET_1']],
    ['09:10', neighbour(3), ['MEDIC_1', 'GLYC/1']],
    ['19:00', JOZEF_PEETERS, ['COMPR_1']],
  ]);
  add(1, JORIS, [
    ['09:15', FRANCOTTE, ['TOILET_1']],
    ['10:00', neighbour(4), ['PARAM_1']],
  ]);
  add(1, FATIMA, [
    ['07:15', DECLERCQ, ['TOILET_1'], supervised],
    ['09:45', CLAES, ['COMPR_1'], supervised],
  ]);
  add(1, NATHALIE, [
    ['08:20', neighbour(0), ['TOILET_1', 'COMPR_1']],
    ['12:15', GOOSSENS, ['GLYC/1']],
    ['17:15', FRANCOTTE, ['PARAM_1']],
  ]);
  add(1, LIEN, [
    ['13:30', neighbour(1), ['MEDIC_1']],
    ['14:15', neighbour(2), ['PARAM_1']],
  ]);

  // Past visits are EXECUTED by default, so the rows state only the exceptions. An explicit
  // `identityValidation: undefined` is needed to remove the chip reading that `add` fills in for a
  // patient with an ssin.
  add(-1, MARIJKE, [
    ['07:00', GOOSSENS, [insulin, 'PARAM_1']],
    ['07:30', JOZEF_PEETERS, ['TOILET_1', 'COMPR_1'], { identityValidation: undefined }],
    [
      '07:50',
      GODELIEVE_PEETERS,
      ['TOILET_1'],
      // The card was read a day late.
      { identityValidation: chipReading(GODELIEVE_PEETERS, `${clock.today()}T07:52:00`) },
    ],
    ['08:30', LEMAIRE, [wound]],
    ['09:30', DESMET, ['MEDIC_1'], { status: 'INVOICED' }],
    ['10:00', BENHADDOU, [oralEyeDrops], { status: 'LOCKED_FOR_INVOICING' }],
    ['10:30', VAN_DEN_BOSSCHE, [paperInjection]],
    [
      '11:15',
      WOUTERS,
      ['TOILET_1'],
      { status: 'CANCELLED', statusReasonCodes: [], statusReasonCodeText: 'Zijn zus was er om te helpen.' },
    ],
    ['14:00', FRANCOTTE, [injection]],
    ['18:30', GOOSSENS, [insulin]],
  ]);
  for (const day of [-2, -3]) {
    add(day, MARIJKE, [
      ['07:00', GOOSSENS, [insulin, 'PARAM_1']],
      ['07:30', JOZEF_PEETERS, ['TOILET_1']],
      ['08:30', LEMAIRE, [wound]],
      ['09:30', DESMET, ['MEDIC_1']],
      ['14:00', FRANCOTTE, [injection]],
      ['18:30', GOOSSENS, [insulin]],
    ]);
  }
  add(1, MARIJKE, [
    ['07:00', GOOSSENS, [insulin, 'PARAM_1']],
    ['07:30', JOZEF_PEETERS, ['TOILET_1', 'COMPR_1']],
    ['07:50', GODELIEVE_PEETERS, ['TOILET_1']],
    ['08:30', LEMAIRE, [wound]],
    ['09:30', DESMET, ['MEDIC_1']],
    ['11:15', WOUTERS, ['TOILET_1'], inPracticeRoom],
    ['14:00', FRANCOTTE, [injection]],
    ['18:30', GOOSSENS, [insulin]],
  ]);
  add(2, MARIJKE, [
    ['07:00', GOOSSENS, [insulin]],
    ['07:30', JOZEF_PEETERS, ['TOILET_1']],
    ['09:00', MAES, ['MEDIC_1']],
    ['14:00', FRANCOTTE, [injection]],
    ['18:30', GOOSSENS, [insulin]],
  ]);
  // Runs from day -7 to day -427, with every third week for PIETER.
  for (let week = 1; week <= WEEKS_OF_HISTORY; week += 1) {
    // Only in these weekly visits does the insulin act also point to the care plan; the spread
    // leaves the shared `insulin` unchanged.
    add(-7 * week, week % 3 === 0 ? PIETER : MARIJKE, [
      ['07:00', GOOSSENS, [{ ...insulin, carePlanResourceId: GOOSSENS_PLAN }, 'PARAM_1']],
      ['08:30', LEMAIRE, [wound]],
    ]);
  }
  // Takes the odd weeks from 63 to 155, which is day -441 to day -1085. It starts after the weekly
  // history, so the two never plan the same visit.
  for (let week = WEEKS_OF_HISTORY + 2; week < WEEKS_OF_MEASURING; week += 2) {
    add(-7 * week, week % 3 === 0 ? PIETER : MARIJKE, [['07:00', GOOSSENS, ['PARAM_1']]]);
  }
  for (let week = 1; week < WEEKS_OF_MEASURING; week += 2) {
    // The two extra days keep these apart from the visits to GOOSSENS: week 1 falls on day -9,
    // week 3 on day -23 with JORIS.
    add(-7 * week - 2, week % 3 === 0 ? JORIS : PIETER, [['08:00', CLAES, ['TOILET_1', 'PARAM_1']]]);
  }
  // During a fever, somebody measured every day.
  feverDays(STEADY).forEach(day => add(-day, PIETER, [['16:30', GOOSSENS, ['PARAM_1']]]));
  // This fever lasted from 106 to 102 days ago. The visits every other week fall on days 107 and
  // 93, so without these five no visit with PARAM_1 would meet it.
  feverDays(DECLINING).forEach(day => add(-day, JORIS, [['16:30', CLAES, ['PARAM_1']]]));
  // Gives 24 visits, from day -4 to day -96. `evaluate` in `woundEvaluations.ts` later reads them
  // to build the healing of both wounds.
  for (let day = 4; day < 100; day += 4) {
    add(-day, day % 3 === 0 ? JORIS : PIETER, [['11:00', CLAES, pressureUlcers]]);
  }

  // Each further unit of scale adds 42 visits of 14 patients within the days that a device keeps.
  for (let index = 0; index < (scale - 1) * VISITS_OF_UNIT; index += 1) {
    // Index 45, for example, is unit 1 and place 3: plain patient 1 * 14 + 3 = 17, at 07:03, three
    // days ago. A scale of 1 skips the loop.
    const [unit, at] = [Math.floor(index / VISITS_OF_UNIT), index % VISITS_OF_UNIT];
    const patient = store.find(PATIENTS, plainPatientId(unit * PATIENTS_OF_UNIT + (at % PATIENTS_OF_UNIT)));
    // Hours run from 06 to 20 and then start again. The place in the unit, 0 to 41, serves as the
    // minute, so visits of one unit never share a time.
    const hour = String(6 + (unit % 15)).padStart(2, '0');
    if (patient) {
      // Where `neighbour` throws for a missing patient, this loop just leaves the visit out, so a
      // large scale with too few patients gives fewer visits.
      add(DAYS_OF_UNIT[at % DAYS_OF_UNIT.length] ?? 0, MARIJKE, [
        [`${hour}:${String(at).padStart(2, '0')}`, patient, ['TOILET_1', 'PARAM_1']],
      ]);
    }
  }
}
