/*
 * Builds the intervention requests of the named patients and a long series for one other patient,
 * and stores them all. Each request starts from the defaults in `request`, and a seed states only
 * what differs. Ids are built from the patient and a name, and dates come from the clock, so
 * building the requests again on the same day gives the same records.
 */
import type { Clock } from '../Clock.ts';
import { INTERVENTION_REQUESTS } from '../kinds.ts';
import type { PlannedRequest } from '../kinds.ts';
import type { Store } from '../Store.ts';
import { GOOSSENS_PLAN, WOUND_PLANS } from './carePlanIds.ts';
import { seedConcept } from './interventions.ts';
import { seedId } from './numbers.ts';
import { namedPatients } from './patients.ts';
import { ROLES } from './people.ts';

/**
 * `patient` is a resource id and `act` the code passed to seedConcept. `name` goes only into the
 * ids, and the act stands in when it is left out.
 */
type Seed = Partial<PlannedRequest> & { patient: string; act: string; name?: string; prescriber?: typeof ROLES.KAREL };

/**
 * The remaining fields are spread last and so win over the defaults. That also holds for an
 * explicit undefined: a proposal passes `prescription: undefined` to lose the default
 * prescription, whereas leaving the key out would keep it.
 */
function request({ patient, act, name = act, prescriber = ROLES.KAREL, ...fields }: Seed): PlannedRequest {
  // A patient with two requests for the same act needs a `name` for one of them. GOOSSENS has two
  // for INJ_SC_1: one ends in 'INJ_SC_1', the other in 'proposal'. CLAES can use 'proposal' too,
  // because the patient is part of the text.
  const resourceId = seedId(`request/${patient}/${name}`);
  return {
    resourceId,
    version: 1,
    patientResourceId: patient,
    code: seedConcept(act),
    status: 'ACTIVE',
    period: 1,
    periodUnit: 'DAY',
    count: 1,
    activities: [],
    medicationRequests: [],
    prescription: { resourceId: seedId(`prescription/${patient}/${name}`), prescriber },
    ...fields,
  };
}

/** `description` is the text that a care plan shows. */
export const medication = (
  patientResourceId: string,
  medicationName: string,
  dosage: string,
  description = `${medicationName}, ${dosage}`,
) => ({
  resourceId: seedId(`medicationRequest/${patientResourceId}/${medicationName}`),
  version: 1,
  patientResourceId,
  medicationName,
  dosage,
  description,
  deleted: false,
});

/** More than one page. */
const MANY = 27;

/** The requests of planned visits, and one of each other kind. */
export function seedRequests(clock: Clock) {
  // The clock is passed on to namedPatients, and the requests take only the resource ids from its
  // result.
  const { GOOSSENS, LEMAIRE, DECLERCQ, FRANCOTTE, CLAES, MAES, DESMET } = namedPatients(clock);
  // Status is not derived from the dates: `expired` ended yesterday but keeps the default
  // 'ACTIVE', while `completed` sets its status itself. The default rhythm is a count of 1 per 1
  // DAY; insulin raises the count to 2, pressureUlcers the period to 4, and proposedEyeDrops
  // clears all three fields. The insulin appears twice under one medication id, since that id
  // ignores the dosage and description: the activity carries the longer text, the other entry the
  // default 'Insulare 100 U/ml, 12 eenheden'.
  return {
    insulin: request({
      patient: GOOSSENS.resourceId,
      act: 'INSUL_1',
      startDate: clock.day(-430),
      endDate: clock.day(60),
      count: 2,
      carePlanResourceId: GOOSSENS_PLAN,
      activities: [
        {
          codeText: 'Insuline',
          medicationRequest: medication(
            GOOSSENS.resourceId,
            'Insulare 100 U/ml',
            '12 eenheden',
            'Insulare 100 U/ml, 12 eenheden voor ontbijt en avondmaal',
          ),
        },
      ],
      medicationRequests: [medication(GOOSSENS.resourceId, 'Insulare 100 U/ml', '12 eenheden')],
    }),
    thrombosis: request({
      patient: GOOSSENS.resourceId,
      act: 'INJ_SC_1',
      status: 'COMPLETED',
      startDate: clock.day(-320),
      quantity: 10,
      carePlanResourceId: GOOSSENS_PLAN,
      medicationRequests: [medication(GOOSSENS.resourceId, 'Heprasol 20 mg', '1 spuit')],
    }),
    complexWound: request({
      patient: LEMAIRE.resourceId,
      act: 'WO_COMPLEX_1',
      startDate: clock.day(-430),
      carePlanResourceId: WOUND_PLANS.LEMAIRE,
      activities: [
        { codeText: 'CLEANSING', editable: true },
        {
          codeText: 'BANDAGING',
          medicationRequest: medication(
            LEMAIRE.resourceId,
            'Zinkalva 100 mg/g',
            'dun laagje',
            'Zinkalva 100 mg/g, dun op de wondranden',
          ),
        },
      ],
      duration: 30,
      durationUnit: 'MINUTE',
    }),
    pressureUlcers: request({
      patient: CLAES.resourceId,
      act: 'WO_COMPLEX_1',
      startDate: clock.day(-98),
      period: 4,
      carePlanResourceId: WOUND_PLANS.CLAES,
      activities: [
        { codeText: 'CLEANSING' },
        {
          codeText: 'BANDAGING',
          medicationRequest: medication(
            CLAES.resourceId,
            'Zinkalva 200 mg/g',
            'dun laagje',
            'Zinkalva 200 mg/g, dun op de wondranden',
          ),
        },
      ],
      duration: 40,
      durationUnit: 'MINUTE',
    }),
    simpleWound: request({
      patient: DECLERCQ.resourceId,
      act: 'WO_EENVOUD_1',
      startDate: clock.day(-1),
      endDate: clock.day(20),
      carePlanResourceId: WOUND_PLANS.DECLERCQ,
    }),
    injections: request({
      patient: FRANCOTTE.resourceId,
      act: 'INJ_SC_1',
      startDate: clock.day(-10),
      quantity: 30,
      prescriber: ROLES.ANNE,
      medicationRequests: [medication(FRANCOTTE.resourceId, 'Heprasol 20 mg', '1 spuit')],
    }),
    expired: request({
      patient: MAES.resourceId,
      act: 'INJ_SC_1',
      startDate: clock.day(-30),
      endDate: clock.day(-1),
    }),
    completed: request({
      patient: DESMET.resourceId,
      act: 'EYE_1',
      status: 'COMPLETED',
      startDate: clock.day(-60),
      endDate: clock.day(-40),
    }),
    proposedInjection: request({
      patient: GOOSSENS.resourceId,
      act: 'INJ_SC_1',
      name: 'proposal',
      status: 'DRAFT',
      startDate: clock.day(1),
      quantity: 10,
      prescription: undefined,
    }),
    proposedEyeDrops: request({
      patient: CLAES.resourceId,
      act: 'EYE_1',
      name: 'proposal',
      status: 'DRAFT',
      startDate: clock.today(),
      endDate: clock.day(14),
      period: undefined,
      periodUnit: undefined,
      count: undefined,
      prescription: undefined,
    }),
  };
}

export function addPrescriptions(store: Store, clock: Clock) {
  const { OTHER_JEANNE_WILLEMS } = namedPatients(clock);
  // Each entry needs its own name, as the two acts alternate and would otherwise repeat their ids.
  // Index 0 runs from today to day 30 and index 26 from day -26 to day 56, so every period
  // includes today.
  const many = Array.from({ length: MANY }, (_, index) =>
    request({
      patient: OTHER_JEANNE_WILLEMS.resourceId,
      act: index % 2 === 0 ? 'EYE_1' : 'INJ_SC_1',
      name: `many/${index}`,
      startDate: clock.day(-index),
      endDate: clock.day(30 + index),
    }),
  );
  // The keys of seedRequests serve only code that picks a request by name; the store receives just
  // the values, the named ones first.
  [...Object.values(seedRequests(clock)), ...many].forEach(each => store.create(INTERVENTION_REQUESTS, each));
}
