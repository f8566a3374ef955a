import type { Clock } from '../Clock.ts';
import { CARE_PLANS, GOALS, NURSE_CONDITIONS, RESULTS, WOUND_CONDITIONS } from '../kinds.ts';
import type { Store } from '../Store.ts';
import { LEMAIRE_WOUND, WOUND_PLANS } from './carePlanIds.ts';
import { seedId } from './numbers.ts';
import { namedPatients } from './patients.ts';
import { ROLES } from './people.ts';
import { VALUE_SETS } from './referenceData.ts';

/** A choice from one of the reference lists, as the app stores it. */
const chosen = (system: string, code: string) => {
  const display = VALUE_SETS[system]?.find(concept => concept.code === code)?.texts.nl ?? code;
  return { codeText: display, code: [{ system, code, display, userSelected: true }] };
};

export function plantCarePlans(store: Store, clock: Clock) {
  const { GOOSSENS, LEMAIRE, DECLERCQ } = namedPatients(clock);
  store.create(CARE_PLANS, {
    resourceId: WOUND_PLANS.LEMAIRE,
    patientResourceId: LEMAIRE.resourceId,
    title: 'Wondzorg linkerenkel',
    status: 'ACTIVE',
    category: 'WOUNDCARE',
    startDate: clock.day(-430),
  });
  store.create(CARE_PLANS, {
    resourceId: WOUND_PLANS.DECLERCQ,
    patientResourceId: DECLERCQ.resourceId,
    title: 'Eenvoudige wondzorg',
    status: 'ACTIVE',
    category: 'WOUNDCARE',
    startDate: clock.day(-1),
  });
  const item = {
    registrationDate: clock.day(-60),
    language: 'nl',
    author: ROLES.MARIJKE,
    owner: ROLES.MARIJKE,
    confidentiality: 'C6' as const,
  };
  const { resourceId: carePlanResourceId } = store.create(CARE_PLANS, {
    resourceId: seedId('carePlan/goossens'),
    patientResourceId: GOOSSENS.resourceId,
    title: 'Veilig thuis blijven',
    status: 'ACTIVE',
    category: 'REGULAR',
    startDate: clock.day(-60),
    activities: [{ codeText: 'Samen wandelen in de tuin', editable: true }],
  });
  store.create(CARE_PLANS, {
    resourceId: seedId('carePlan/goossens/archived'),
    patientResourceId: GOOSSENS.resourceId,
    title: 'Herstel na de heupbreuk',
    status: 'ARCHIVED',
    category: 'REGULAR',
    startDate: clock.day(-900),
    endDate: clock.day(-700),
  });
  const problem = store.create(NURSE_CONDITIONS, {
    ...item,
    resourceId: seedId('nurseCondition/goossens'),
    patientResourceId: GOOSSENS.resourceId,
    carePlanResourceId,
    category: [{ code: 'problem-list-item' }],
    identification: chosen('mv-condition-codes-lorvek', 'N01'),
    description: 'Verhoogd valrisico',
    clinicalStatus: 'ACTIVE',
    verificationStatus: 'CONFIRMED',
    onsetDate: clock.day(-60),
    treatedInCooperation: false,
    dueToText: 'Duizelig bij het opstaan',
  });
  const goal = store.create(GOALS, {
    ...item,
    resourceId: seedId('goal/goossens'),
    patientResourceId: GOOSSENS.resourceId,
    carePlanResourceId,
    nurseConditionResourceId: problem.resourceId,
    identification: chosen('mv-objective-codes-lorvek', 'D01'),
    description: 'Valt niet meer',
    lifeCycleStatus: 'ACTIVE',
    startDate: clock.day(-60),
  });
  store.create(RESULTS, {
    ...item,
    resourceId: seedId('result/goossens'),
    patientResourceId: GOOSSENS.resourceId,
    goalResourceId: goal.resourceId,
    date: clock.day(-30),
    status: 'PARTIALLY_SUCCESSFUL',
    note: 'Eén keer gestruikeld, zonder letsel.',
  });
  store.create(WOUND_CONDITIONS, {
    resourceId: LEMAIRE_WOUND,
    patientResourceId: LEMAIRE.resourceId,
    carePlanResourceId: WOUND_PLANS.LEMAIRE,
    category: [{ code: 'encounter-diagnosis' }],
    identification: chosen('mv-wound-type', 'LEG_ULCER'),
    location: chosen('mv-body-site', 'INNER_ANKLE_LEFT'),
    cause: chosen('mv-wound-origin', 'VENOUS'),
    clinicalStatus: 'ACTIVE',
    onsetDate: clock.day(-432),
    treatedInCooperation: false,
    description: 'Ulcus cruris',
    registrationDate: clock.day(-430),
    language: 'nl',
    author: ROLES.MARIJKE,
    owner: ROLES.MARIJKE,
    confidentiality: 'C6',
  });
}
