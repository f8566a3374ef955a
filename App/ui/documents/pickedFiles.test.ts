import { expect, it } from 'vitest';
import { Clock } from '#/server/Clock';
import { namedPatients } from '#/server/seed/patients';
import { seedVisitId } from '#/server/seed/visits';
import { setupPhone } from '#/test/support/setupPhone';
import { DocumentAPI } from '#/data/document/DocumentAPI';
import { saveVisit } from '#/data/workList/workListAsyncThunks';
import { selectVisit } from '#/data/workList/workListSelectors';
import { defaultDocument } from '#/foundation/records/Document';
import { fileToAttachment } from './toAttachment';

const { phone } = setupPhone();

it('files added to a visit offline arrive once each after a restart, also two with the same name', async () => {
  const visitResourceId = seedVisitId(0, '09:30', namedPatients(new Clock()).DESMET);
  const visit = selectVisit(phone.state, { visitResourceId })!;
  const patientResourceId = visit.patient.resourceId;
  const files = [
    ['scan.pdf', 'one'],
    ['scan.pdf', 'two'],
    ['brief.pdf', 'three'],
  ] as const;
  const attachment = files.map(([name, text]) =>
    fileToAttachment({ name, url: `data:application/pdf;base64,${btoa(text)}`, contentType: 'application/pdf' }),
  );
  const author = phone.state.user.userProfile!.practitionerRole;
  const document = { ...defaultDocument(patientResourceId, author), title: 'Ander (3)', attachment };

  phone.goOffline();
  await phone.dispatch(saveVisit({ ...visit, documents: [document] })).unwrap();
  await phone.restart();
  await phone.unlock();
  await phone.until(() => phone.state.sync.queue.length === 0 && phone.state.sync.unsentFiles.length === 0);

  const { content } = (await DocumentAPI.findAll(patientResourceId, 1)).page;
  const [added, ...others] = content.filter(({ title }) => title === document.title);
  expect(others).toEqual([]);
  const arrived = await Promise.all(
    added!.attachment.map(async ({ fileId, fileName }) => {
      const { data } = await DocumentAPI.download(patientResourceId, added!.resourceId!, fileId);
      return [fileName, new TextDecoder().decode(data)];
    }),
  );
  expect(arrived).toEqual(files);
});
