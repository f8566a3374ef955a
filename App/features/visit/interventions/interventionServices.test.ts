/*
 * Runs the services on a simulated phone against the test server, to show that a care assistant
 * gets usable answers with and without a connection. The first test follows the validation from
 * the server to the app's own rules, the second compares the acts on offer in both situations.
 */
import { expect, it } from 'vitest';

import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { seedVisitId } from '#/server/seed/visits';
import { setupPhone } from '#/test/support/setupPhone';
import { FeatureFlags } from '#/core/tenant/FeatureFlags';
import { selectVisit } from '#/data/workList/workListSelectors';
import { InterventionScope } from '#/foundation/codes/InterventionScope';
import { InterventionConceptService } from './InterventionConceptService';
import { InterventionValidationUtil } from './InterventionValidationUtil';
import { VisitValidationService } from './VisitValidationService';

const PATIENT = namedPatients(new Clock()).GOOSSENS;
/** Has an insulin injection, which a care assistant may not give. */
const VISIT = seedVisitId(0, '10:45', PATIENT);

/**
 * The flag matters: without it, `selectRules` passes no care assistant type to the local
 * validator.
 */
const { server, phone } = setupPhone({ user: 'FEA', featureFlags: [FeatureFlags.CARE_ASSISTANTS] });

it('tells why an act is not allowed when the server answers, when it fails, and offline', async () => {
  const visit = selectVisit(phone.state, { visitResourceId: VISIT })!;
  // Takes the same path as the screen: validate the visit, pick the messages of its first act, and
  // keep the errors.
  const findErrors = async () => {
    const answer = await phone.dispatch(VisitValidationService.validateInterventions(visit));
    return InterventionValidationUtil.getErrors(
      InterventionValidationUtil.getMessages(answer, visit.interventions[0]!),
    );
  };
  // The two texts differ on purpose in this test: they reveal which side gave the answer.
  const ofServer = [{ level: 'ERROR', message: 'Een zorgkundige mag deze zorg niet uitvoeren.' }];
  const ofDevice = [{ level: 'ERROR', message: expect.stringContaining('type 2006') as string }];

  expect(await findErrors()).toEqual(ofServer);
  // A failed request must not reject. The thunk goes on with the local check, just as it does
  // offline.
  await server.disturb({ path: 'validateInterventions', status: 500 });
  expect(await findErrors()).toEqual(ofDevice);
  phone.goOffline();
  expect(await findErrors()).toEqual(ofDevice);
  // Without a date there is no check at all, so the result is undefined and not an empty list of
  // errors.
  expect(await phone.dispatch(VisitValidationService.validateInterventions({ ...visit, date: '' }))).toBeUndefined();
});

it('offers the same acts for a patient with and without a connection', async () => {
  const find = async () => {
    const { date } = selectVisit(phone.state, { visitResourceId: VISIT })!;
    const { ON_EXECUTE_VISIT_MOBILE } = InterventionScope;
    const choices = await phone.dispatch(
      InterventionConceptService.findInterventionsForPatient(PATIENT.resourceId, ON_EXECUTE_VISIT_MOBILE, date, 'insu'),
    );
    const [first] = choices ?? [];
    // Compares the codes and the first choice's request, so a prescription that is lost offline
    // makes the test fail.
    return [choices?.map(({ code }) => code), first?.interventionRequest?.resourceId];
  };
  const online = await find();
  // The same code comes twice, and the first of the two carries a prescription request.
  expect(online).toEqual([['INSUL_1', 'INSUL_1'], expect.any(String)]);
  phone.goOffline();
  expect(await find()).toEqual(online);
});
