/*
 * Tests the form that adds or edits a patient, while other nurses read and change the same server
 * through TestClient. The national number drives much of it: typing one fills in the birth date
 * and brings up a patient who already has it. The first test adds a patient although the answer is
 * lost, and the second edits one offline and later online. Both judge the result by what a
 * colleague reads from the server, so a form that merely looks right doesn't pass.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { PagedContent } from '#/foundation/records/PagedContent.ts';
import type { Patient } from '#/foundation/records/Patient.ts';
import { Clock } from '../server/Clock.ts';
import { namedPatients } from '../server/seed/patients.ts';
import { TestClient } from '../server/TestClient.ts';
import { goOffline, restoreConnection } from './support/connection.ts';
import { goBack, pickPhoto, press, startDay, titleAction, waitForMessage } from './support/nurse.ts';
import { setupApp } from './support/setupApp.ts';

const { server, openPhone, startOnline } = setupApp();
const { GOOSSENS, LEMAIRE } = namedPatients(new Clock());
/** The national number of a woman born on 2 January 1985, which no patient has. */
const FREE_NUMBER = '85010200281';

const save = (page: Page) => page.getByTestId('form.save').last();
/**
 * Day and month are read as shown text and the year as the value of an input. The result is three
 * strings, such as ['12', 'maart', '1938'].
 */
const shownDate = async (page: Page) => [
  await page.getByTestId('birthdateDayInput_text_input').innerText(),
  await page.getByTestId('birthdateMonthInput_text_input').innerText(),
  await page.getByTestId('birthdateYearInput').inputValue(),
];

test('a patient who may be known is not added twice, nor is a new one whose answer was lost', async () => {
  const { page, errors } = await startOnline();
  await page.getByRole('tab', { name: 'Meer' }).click();
  await press(page, 'Patiënten');
  await titleAction(page).click();

  await page.getByTestId('lastNameInput').fill('Goossens');
  // The space at the end, like the one after the street below, must be gone from what is stored.
  await page.getByTestId('firstNameInput').fill('Marie ');
  await page.getByTestId('ssinInputFieldInput').pressSequentially(GOOSSENS.ssin!);
  await page.getByRole('link', { name: /^Maria Goossens, 38\.03\.12-/ }).waitFor();
  // The date follows from the number: 38.03.12 gives 12 March 1938. Saving stays blocked as long
  // as the number leads to a known patient.
  expect(await shownDate(page)).toEqual(['12', 'maart', '1938']);
  expect(await save(page).isDisabled()).toBe(true);

  await page.getByTestId('ssinInputFieldInput').fill('');
  await page.getByTestId('ssinInputFieldInput').pressSequentially(FREE_NUMBER);
  await page.getByRole('link').waitFor({ state: 'detached' });
  expect(await shownDate(page)).toEqual(['2', 'januari', '1985']);
  await page.getByTestId('streetInput').fill('Wilgenpad ');
  await page.getByTestId('numberInput').fill('6');
  await page.getByTestId('zipCityInput').click();
  await page.getByRole('searchbox').last().fill('Gooik');
  await page.getByText('1755 Gooik').click();
  await page.getByTestId('mediaPicker').click();
  await pickPhoto(page, 'tulip.jpg');
  await page.getByTestId('mediaPicker_avatarphotoAvatar').waitFor();

  // With acts and drop together the server adds the patient but the answer never arrives, so the
  // app can't tell whether it worked. The failing suggestions also keep it from looking the
  // patient up. The high counts leave room for repeated attempts.
  await server.disturb({ method: 'POST', path: '/api/patient$', acts: true, drop: true, times: 99 });
  await server.disturb({ path: '/patient/suggest', status: 500, times: 9 });
  await save(page).click();
  await page.getByRole('alert').last().waitFor();
  await server.endFaults();
  // The patient exists by now. This second save must end at that patient instead of adding
  // another.
  await save(page).click();
  await page.getByText('Nieuw bezoek').last().waitFor();
  await page.getByText('Goossens Marie').last().waitFor();

  const nurse = await TestClient.signIn(server.url, 'JDE');
  const search = { method: 'POST', body: { ssin: FREE_NUMBER } };
  const { body } = await nurse.send<PagedContent<Patient>>('/api/patient/suggest?page=1', search);
  // For arrays, toMatchObject also compares the length, so a patient who was added twice fails
  // here.
  expect(body.page.content).toMatchObject([
    {
      firstName: 'Marie',
      lastName: 'Goossens',
      gender: 'female',
      birthDate: '1985-01-02',
      photo: true,
      addressList: [{ street: 'Wilgenpad', city: 'Gooik' }],
    },
  ]);
  expect(errors).toEqual([]);
});

test("an edit without a connection keeps the patient's other addresses", async () => {
  const path = `/api/patient/${GOOSSENS.resourceId}`;
  const colleague = await TestClient.signIn(server.url, 'PNO');
  const [domicile] = (await colleague.read<Patient>(path)).addressList;
  // Recorded in French, while this nurse's list of municipalities is in Dutch.
  const home = { ...domicile, postalCode: '1180', city: 'Uccle' };
  const holidayHome = { ...home, description: 'Vakantie', street: 'Zeedijk', postalCode: '8400', city: 'Oostende' };
  await colleague.change(path, { addressList: [home, holidayHome] });

  const { page, errors } = await openPhone();
  await startDay(page);
  await page.getByText('Goossens Maria').first().click();
  await page.getByRole('tab', { name: 'Patiënt' }).click();
  await goOffline(page);
  await page.getByTestId('patientDetailInfoCard.edit').click();
  // The form must keep the name as it was recorded, even if its own list has another name for the
  // same postal code.
  await page.getByTestId('zipCityInput').getByText('1180 Uccle').waitFor();
  await page.getByTestId('numberInput').fill('4A');
  const number = page.getByTestId('ssinInputFieldInput');
  await number.fill('');
  await number.pressSequentially(LEMAIRE.ssin!);
  // The page is offline, so the other holder of this number has to be found among what the device
  // already knows.
  await save(page).click();
  await waitForMessage(page, /^Achille Lemaire heeft dit INSZ al/);
  await number.fill('');
  await number.pressSequentially(GOOSSENS.ssin!);
  // On a phone, pressing Save doesn't blur the field. A click in the browser would.
  await page.getByTestId('birthdateYearInput').fill('1939');
  // dispatchEvent clicks without moving the focus, so the year has to be saved while its field is
  // still being edited. The stored date then combines both sources: 12 March from the number and
  // 1939 from the field.
  await save(page).dispatchEvent('click');
  await page.getByTestId('numberInput').waitFor({ state: 'detached' });
  await restoreConnection(page);
  // The edit is sent some time after the connection returns, hence the poll. The list must hold
  // both addresses in their old order, with only the house number changed to 4A.
  await expect
    .poll(() => colleague.read(path))
    .toMatchObject({ birthDate: '1939-03-12', photo: true, addressList: [{ ...home, number: '4A' }, holidayHome] });
  // The photo wasn't touched, so saving the other fields must not send it again.
  expect((await server.readLedger()).filter(row => row.path.endsWith('/photo'))).toEqual([]);

  // It was a mistake that the other patient had this number, and the office has corrected that.
  await colleague.change(`/api/patient/${LEMAIRE.resourceId}`, { ssin: undefined });
  await page.getByTestId('patientDetailInfoCard.edit').click();
  await number.fill('');
  // The same number was refused above. What the device knew then may not decide now that the
  // server has freed it.
  await number.pressSequentially(LEMAIRE.ssin!);
  await page.getByTestId('numberInput').fill('4B');
  // Holding this request keeps the refreshed worklist away, so the new address that is awaited
  // below can't come from it.
  await server.disturb({ path: 'summary/paged', hold: true, times: 99 });
  await save(page).click();
  await expect.poll(() => colleague.read(path)).toMatchObject({ ssin: LEMAIRE.ssin });
  // On a bad line, the worklist has her new address before the server has listed it.
  await goBack(page);
  await page.getByText(/ 4B, Uccle$/).waitFor();
  expect(errors).toEqual([]);
});
