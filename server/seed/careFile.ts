import type { Condition } from '../../App/foundation/records/Condition.ts';
import type { Patient } from '../../App/foundation/records/Patient.ts';
import type { Clock } from '../Clock.ts';
import { ALLERGIES, CONDITIONS, CONSENTS, MEDICATION_SCHEMES, MEETINGS } from '../kinds.ts';
import type { Consent } from '../kinds.ts';
import { pdf } from '../pdf.ts';
import type { Store } from '../Store.ts';
import { seedId } from './numbers.ts';
import { namedPatients } from './patients.ts';
import { ROLES } from './people.ts';

/** Together they mark a condition as palliative. */
const PALLIATIVE_CODES = ['10077458', 'A99', 'Z51.5'];

/** What physicians and others recorded: the app only reads it, consents excepted. */
export function plantCareFile(store: Store, clock: Clock) {
  const { GOOSSENS, WOUTERS, FRANCOTTE, BENHADDOU } = namedPatients(clock);

  const diagnose = (
    { resourceId: patientResourceId }: Patient,
    text: string,
    codes: string[],
    day: number,
    others: Partial<Condition> = {},
  ) =>
    store.create(CONDITIONS, {
      resourceId: seedId(`condition/${patientResourceId}/${text}`),
      patientResourceId,
      identification: { codeText: text, code: codes.map(code => ({ code, display: text })) },
      description: text,
      clinicalStatus: 'ACTIVE',
      verificationStatus: 'CONFIRMED',
      onsetDate: clock.day(day),
      registrationDate: clock.day(day),
      treatedInCooperation: false,
      language: 'nl',
      author: ROLES.KAREL,
      owner: ROLES.KAREL,
      confidentiality: 'C6',
      ...others,
    });
  diagnose(GOOSSENS, 'Diabetes type 2', ['T90'], -4000);
  diagnose(GOOSSENS, 'Heupbreuk', ['L75'], -900, { clinicalStatus: 'RESOLVED', abatementDate: clock.day(-700) });
  diagnose(FRANCOTTE, 'Hoge bloeddruk', ['K86'], -3000);
  const palliative = diagnose(FRANCOTTE, 'Palliatieve zorg', PALLIATIVE_CODES, -40, {
    author: ROLES.ANNE,
    owner: ROLES.ANNE,
  });

  const meet = (reasonCodeText: string, day: number, withSister: boolean) =>
    store.create(MEETINGS, {
      resourceId: seedId(`meeting/${reasonCodeText}`),
      patientResourceId: FRANCOTTE.resourceId,
      conditionResourceId: palliative.resourceId,
      reasonCodeText,
      period: { startDate: clock.day(day) },
      careTeamParticipants: [ROLES.ANNE, ROLES.MARIJKE].map(({ practitioner: { firstName, lastName } }) => ({
        practitioner: { firstName, lastName },
      })),
      relatedPersonParticipants: withSister ? [{ firstName: 'Odile', lastName: 'Françotte' }] : [],
    });
  meet('Afspraken over pijnstilling', -10, true);
  meet('Start van de palliatieve zorg', -38, false);

  const allergy = (text: string, category: 'food' | 'medication', reaction: string, note?: string) =>
    store.create(ALLERGIES, {
      resourceId: seedId(`allergy/${text}`),
      patientResourceId: WOUTERS.resourceId,
      code: { codeText: text },
      categories: [category],
      asserter: ROLES.KAREL,
      reactionManifestation: { codeText: reaction },
      note,
    });
  allergy('Penicilline', 'medication', 'Huiduitslag');
  allergy('Noten', 'food', 'Zwelling van de lippen', 'Ook sporen vermijden.');

  const consent = ({ resourceId }: Patient, status: Consent['status'], day?: number) =>
    store.create(CONSENTS, { resourceId, status, signDate: day === undefined ? undefined : clock.day(day) });
  consent(GOOSSENS, 'GIVEN', -300);
  consent(WOUTERS, 'REVOKED', -30);
  consent(BENHADDOU, 'ABSENT');

  store.create(MEDICATION_SCHEMES, {
    resourceId: GOOSSENS.resourceId,
    patientResourceId: GOOSSENS.resourceId,
    type: 'application/pdf',
    bytes: pdf('Medicatieschema', [
      'Insulare 100 mg: voor het ontbijt en voor het avondmaal',
      'Cardolix 5 mg: elke ochtend',
    ]),
  });
}
