import { expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { seedVisitId } from '#/server/seed/visits';
import { setupPhone } from '#/test/support/setupPhone';
import { defaultWoundConditionCreateRequest } from '#/foundation/records/WoundCondition';
import { selectCanPerformOnline } from '#/core/connection/connectionSelectors';
import { selectVisit } from '#/data/workList/workListSelectors';
import { WoundConditionAPI } from './WoundConditionAPI';
import { createWoundCondition } from './woundConditionAsyncThunks';

const PATIENT = namedPatients(new Clock()).DECLERCQ;
const VISIT = seedVisitId(0, '10:30', PATIENT);

const { server, phone } = setupPhone();

it('stores a new wound once when the answer is lost, and the acts of the visit refer to it', async () => {
  const readActs = () => selectVisit(phone.state, { visitResourceId: VISIT })!.interventions;
  const carePlanId = readActs().find(({ carePlanResourceId }) => carePlanResourceId)!.carePlanResourceId!;
  await server.disturb({ path: '/woundCondition', acts: true, status: 504 });
  const wound = await phone
    .dispatch(
      createWoundCondition({
        ...defaultWoundConditionCreateRequest(carePlanId, PATIENT.resourceId),
        identification: { codeText: 'Decubitus' },
        location: { codeText: 'Hiel' },
      }),
    )
    .unwrap();
  expect(readActs()).toContainEqual(
    expect.objectContaining({
      woundConditionResourceId: wound.resourceId,
      woundConditionDescription: 'Decubitus - Hiel',
    }),
  );
  await phone.unlock();
  await phone.until(() => selectCanPerformOnline(phone.state));
  expect(await WoundConditionAPI.findById(PATIENT.resourceId, wound.resourceId!)).toMatchObject({
    version: 1,
    location: { codeText: 'Hiel' },
  });
  const ledger = await server.readLedger();
  expect(ledger.filter(({ path }) => path.endsWith('/woundCondition'))).toHaveLength(1);
});
