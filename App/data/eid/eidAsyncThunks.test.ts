/*
 * Follows a card from the reader to the screen it opens, against a test server and a simulated
 * reader. Some tests insert a card, dispatch the reading and wait for a navigation or for the
 * progress to clear; others start halfway, with the update or the processing of card data, or call
 * the navigation directly. Navigation is mocked, so its calls show which screen would open. The
 * server's ledger and a second nurse's client show what was stored and what happens when data
 * change meanwhile.
 */
import { subDays } from 'date-fns/subDays';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { TestClient } from '#/server/TestClient';
import { findCard } from '#/test/support/findCard';
import { setupPhone } from '#/test/support/setupPhone';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { setAppLock } from '#/core/auth/authActions';
import { logout } from '#/core/auth/authAsyncThunks';
import { NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import { cardReader, EidReaderModule } from '#/device/cardReader.node';
import { findUserInfo } from '#/core/user/userAsyncThunks';
import { PatientAPI } from '#/data/patient/PatientAPI';
import { selectPatientBySsin, selectPhotoUploadInProgress } from '#/data/patient/patientSelectors';
import { deletePatients } from '#/data/patient/patientActions';
import { setActiveVisitResourceId } from '#/data/workList/visitSlice';
import { deleteVisits, updateVisits } from '#/data/workList/workListActions';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { EidError } from '#/foundation/codes/EidError';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { defaultIdentityValidation } from '#/foundation/records/IdentityValidation';
import type { Patient } from '#/foundation/records/Patient';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { processEidDataForPatient, readCard, updateEidPatient } from './eidAsyncThunks';
import { EidNavigationService } from './EidNavigationService';
import { resetEidData, setCardInserted } from './eidSlice';

const { server, phone } = setupPhone();
const patientOf = (lastName: string) => selectPatientBySsin(phone.state)(findCard(lastName).ssin);
const visitOf = (lastName: string) =>
  selectVisitsOfToday(phone.state).find(
    ({ patient, status }) => patient.lastName === lastName && status === 'PLANNED',
  )!;
/** Belongs to no patient. */
const OTHER_SSIN = '36021490131';
const isIdle = () => phone.state.eid.eidProgress === undefined;

const navigate = vi.spyOn(NavigationService, 'navigate').mockImplementation(() => undefined);
/**
 * Leaves out the navigator's name and keeps the screen with its parameters, in the order of the
 * calls.
 */
const opened = () => navigate.mock.calls.map(([, parameters]) => parameters as { screen: string; params: unknown });

beforeEach(() => {
  navigate.mockClear();
  EidReaderModule.initConnection('any');
});
afterEach(() => {
  cardReader.remove();
  cardReader.slow(0);
});

/**
 * Puts the card in the reader and tells the store, which are two separate things here.
 */
function insert(lastName: string) {
  cardReader.insert(lastName);
  phone.dispatch(setCardInserted(true));
}

it.each([
  ['Cancel', () => phone.dispatch(resetEidData())],
  ['the lock', () => phone.dispatch(setAppLock(true))],
])('takes no notice of the card after %s', async (_, end) => {
  const read = vi.spyOn(EidReaderModule, 'readCard');
  insert('Goossens');
  // Not awaited, so that the end comes while the card is being read.
  const reading = phone.dispatch(readCard());
  end();
  // The error of a cancelled reading would otherwise start another attempt.
  EidReaderModule.cancelReadCard();
  await reading;
  // One call means that the cancelled reading wasn't repeated, as a failed one would be.
  expect(read).toHaveBeenCalledTimes(1);
  read.mockRestore();
  expect(phone.state.eid).toMatchObject({ eidData: undefined, error: undefined, eidProgress: undefined });
  expect(opened()).toEqual([]);
});

it.each([
  ['succeeds after two failures', 2, { eidData: findCard('Goossens'), showErrorReadingCardModal: false }],
  ['gives up after seven', 7, { error: EidError.DATA_EMPTY, showErrorReadingCardModal: true, tryCount: 0 }],
])('repeats a failed reading, and %s', async (_, failures, expected) => {
  // Queues this many failures, one for each attempt. After two, the third attempt reads the card;
  // seven are enough to make the app give up, with the count of attempts back at 0.
  cardReader.fail(...Array<string>(failures).fill(EidError.DATA_EMPTY));
  insert('Goossens');
  void phone.dispatch(readCard());
  await phone.until(isIdle);
  expect(phone.state.eid).toMatchObject(expected);
});

it("opens the patient's visit, and stores the new address from her card", async () => {
  insert('Wouters');
  void phone.dispatch(readCard());
  await phone.until(() => opened().length > 0);
  expect(opened()).toMatchObject([
    { screen: 'VisitDetail', params: { visitResourceId: visitOf('Wouters').resourceId } },
  ]);
  // Checked without further waiting: the address is stored by the time the visit opens.
  expect(patientOf('Wouters')?.addressList).toMatchObject([{ street: 'Stationsdreef', number: '12' }]);
});

it('finds the visit that was planned since the day was loaded', async () => {
  const { resourceId } = visitOf('Goossens');
  // Only the phone forgets the visit. The server still has it, so it can be found only by asking
  // there.
  phone.dispatch(deleteVisits([{ resourceId }]));
  await phone.dispatch(processEidDataForPatient({ eidData: findCard('Goossens'), patient: patientOf('Goossens') }));
  expect(opened()).toMatchObject([{ screen: 'VisitDetail', params: { visitResourceId: resourceId } }]);
});

it("a card read in another tab than that of the open visit opens its own patient's visit", async () => {
  // The open visit belongs to Desmet, on purpose another patient than the owner of the card.
  phone.dispatch(setActiveVisitResourceId(visitOf('Desmet').resourceId));
  const route = vi.spyOn(NavigationService, 'getCurrentRouteName').mockReturnValue(Screens.SEARCH_PATIENT);
  insert('Goossens');
  void phone.dispatch(readCard());
  await phone.until(isIdle);
  // Also ends on an error, so that a failure shows in the comparison instead of as a timeout.
  await phone.until(() => opened().length > 0 || phone.state.eid.error !== undefined);
  route.mockRestore();
  expect(opened()).toMatchObject([{ params: { visitResourceId: visitOf('Goossens').resourceId } }]);
});

it('opens only the visit for the card that was read last', async () => {
  // Keeps the update for Wouters' card unanswered until the faults end, so that it finishes after
  // the card of Goossens has opened its visit.
  await server.disturb({ method: 'PUT', path: '/patient/', hold: true });
  const update = phone.dispatch(updateEidPatient({ eidData: findCard('Wouters'), patient: patientOf('Wouters')! }));
  await server.untilHit();
  phone.dispatch(resetEidData());
  insert('Goossens');
  void phone.dispatch(readCard());
  await phone.until(() => opened().length > 0);
  await server.endFaults();
  await update;
  expect(opened()).toMatchObject([{ params: { visitResourceId: visitOf('Goossens').resourceId } }]);
});

it('stores the patient of a card whom only the server had, so that no form adds her a second time', async () => {
  const patient = { ...patientOf('Goossens')!, photo: true };
  phone.dispatch(deletePatients([patient]));
  await phone.dispatch(processEidDataForPatient({ eidData: findCard('Goossens'), patient }));
  expect(patientOf('Goossens')).toEqual(patient);
});

/** A colleague saves a patient; the phone doesn't know yet. */
async function saveElsewhere(lastName: string, change: Partial<Patient>) {
  // Goes to the server as another user, past the phone's store, so the phone's copy is out of
  // date.
  const colleague = await TestClient.signIn(server.url, 'JDE');
  await colleague.change(`/api/patient/${visitOf(lastName).patient.resourceId}`, change);
}

describe('a patient without a national number', () => {
  const { ssin } = findCard('Desmet');
  const refused = { error: ErrorMessageKey.FALSE_EID };
  const failed = { updatePatientError: { status: 409 } };
  // Refuses two updates in a row as conflicts; the error then stays in the state as
  // updatePatientError.
  const failTwice = () => server.disturb({ method: 'PUT', path: '/patient/', status: 409, times: 2 });

  // Each row holds the change made meanwhile, the number the patient should have on the server
  // afterwards, and the part of the state that tells why. In the third row, Lemaire gets the
  // number of the card first, so Desmet stays without.
  it.each([
    ["gets her card's after a colleague's change", () => saveElsewhere('Desmet', { notes: '?' }), ssin, {}],
    ['has another one from a colleague', () => saveElsewhere('Desmet', { ssin: OTHER_SSIN }), OTHER_SSIN, refused],
    ["doesn't get somebody else's", () => saveElsewhere('Lemaire', { ssin }), undefined, refused],
    ['gets none when a colleague is always first', failTwice, undefined, failed],
  ])('%s, and no other proves her identity', async (_, meanwhile, expectedSsin, expectedState) => {
    const { resourceId, patient } = visitOf('Desmet');
    phone.dispatch(setActiveVisitResourceId(resourceId));
    await meanwhile();
    insert('Desmet');
    void phone.dispatch(readCard());
    await phone.until(() => Boolean(phone.state.eid.showEidInfoMatchesAlert));
    // Stands for the nurse's answer to the alert. It passes the patient as the phone knew her
    // before the colleague's change.
    await phone.dispatch(updateEidPatient({ eidData: findCard('Desmet'), patient }));
    expect((await PatientAPI.findById(patient.resourceId)).ssin).toBe(expectedSsin);
    // Only the first row opens the visit with the chip as proof; in the others nothing opens.
    expect(opened().map(({ params }) => params)).toMatchObject(
      expectedSsin === ssin ? [{ visitResourceId: resourceId, identityValidation: { type: 'CHIP', ssin } }] : [],
    );
    expect(phone.state.eid).toMatchObject(expectedState);
  });
});

it("sends the picture of the patient's own card only, after her new address", async () => {
  // Without a photo on record, the picture on the card is wanted.
  const patient = { ...patientOf('Wouters')!, photo: false };
  const readChanges = async (owner: string) => {
    cardReader.insert(owner);
    await phone.dispatch(processEidDataForPatient({ eidData: findCard('Wouters'), patient }));
    // The upload of the picture may outlast the thunk, so the ledger is read only once it is over.
    await phone.until(() => !selectPhotoUploadInProgress(phone.state)(patient.resourceId));
    cardReader.remove();
    return (await server.readLedger()).map(({ path }) => path.split('/').pop());
  };
  expect(await readChanges('Wouters')).toEqual([patient.resourceId, 'photo']);
  // The data are those of Wouters, but the card in the reader is Goossens'. The ledger keeps the
  // earlier entries, so an equal list means that nothing was added.
  expect(await readChanges('Goossens')).toEqual([patient.resourceId, 'photo']);
});

it('sends neither photo nor address of a card when the nurse may not change patients', async () => {
  const { user, userProfile, userPermissions = [] } = phone.state.user;
  const permissions = userPermissions.filter(({ model, operation }) => `${model} ${operation}` !== 'PATIENT UPDATE');
  // Replaces the nurse's rights in the store, with all kept but the one to change patients.
  phone.dispatch(findUserInfo.fulfilled({ user: user!, profile: userProfile!, permissions }, '', undefined));
  cardReader.insert('Wouters');
  const patient = { ...patientOf('Wouters')!, photo: false };
  await phone.dispatch(processEidDataForPatient({ eidData: findCard('Wouters'), patient }));
  // The right isn't needed to prove the identity: the visit still opens with the chip's number.
  expect(opened()).toMatchObject([{ params: { identityValidation: { type: 'CHIP', ssin: patient.ssin } } }]);
  expect((await server.readLedger()).filter(({ path }) => path.startsWith('/api/patient/'))).toEqual([]);
});

it('does nothing with the card of a nurse who has left', async () => {
  const patient = { ...patientOf('Wouters')!, photo: false };
  const eidData = findCard('Wouters');
  // Another nurse signs in while the picture is being read, so the answer arrives in a session
  // that isn't its own.
  vi.spyOn(EidReaderModule, 'readPicture').mockImplementationOnce(async () => {
    await phone.dispatch(logout());
    await phone.signIn('JDE');
    return { picture: 'AAAA', ssin: eidData.ssin };
  });
  await phone.dispatch(processEidDataForPatient({ eidData, patient }));
  expect((await server.readLedger()).filter(({ path }) => path.startsWith('/api/patient/'))).toEqual([]);
  expect(opened()).toEqual([]);
});

it.each([
  ['the nurse has cancelled it and gone on to another visit', () => visitOf('Desmet').resourceId],
  ['the app is locked', () => phone.dispatch(setAppLock(true)) && undefined],
])('a card opens nothing when %s meanwhile', async (_, goOn) => {
  phone.dispatch(setActiveVisitResourceId(visitOf('Wouters').resourceId));
  // The update starts while the visit of Wouters is active, and the next line changes that before
  // the server has answered.
  const update = phone.dispatch(updateEidPatient({ eidData: findCard('Wouters'), patient: patientOf('Wouters')! }));
  // For the lock, the expression ends in undefined, so no visit is active either.
  phone.dispatch(setActiveVisitResourceId(goOn()));
  await update;
  expect(opened()).toEqual([]);
  // The patient still gets the address on her card.
  expect(patientOf('Wouters')?.addressList[0]).toMatchObject({ street: 'Stationsdreef' });
});

it('a card read on a later day opens the form with its type, unless the identity is already proved', () => {
  const visit = { ...visitOf('Benhaddou'), date: DateFormatter.formatToInternationalDate(subDays(new Date(), 1)) };
  phone.dispatch(updateVisits([visit]));
  phone.dispatch(setActiveVisitResourceId(visit.resourceId));
  EidNavigationService.navigateToVisitScreen(findCard('Benhaddou'), visit.patient, phone.state);
  expect(opened()).toMatchObject([
    { screen: 'IdManualInput', params: { documentType: 'FOREIGNER_CARD', delayedIdReading: true } },
  ]);

  // A card that was read on the day of the visit counts for more than a late reading, so it stays.
  const identityValidation = { ...defaultIdentityValidation(), ssin: visit.patient.ssin };
  // With the patient's number filled in, the default validation counts as a card read by chip.
  phone.dispatch(updateVisits([{ ...visit, identityValidation }]));
  EidNavigationService.navigateToVisitScreen(findCard('Benhaddou'), visit.patient, phone.state);
  // The calls add up within a test, so the second navigation is at index 1.
  expect(opened()[1]).toMatchObject({ screen: 'VisitDetail', params: { identityValidation: undefined } });

  // Without a national number, it proves nothing.
  phone.dispatch(updateVisits([{ ...visit, identityValidation: defaultIdentityValidation() }]));
  EidNavigationService.navigateToVisitScreen(findCard('Benhaddou'), visit.patient, phone.state);
  expect(opened()[2]).toMatchObject({ screen: 'IdManualInput' });
});

it.each([
  ['a choice of her visits', 'Goossens', undefined, 'EidStackNavigator', 'SelectVisit'],
  ['a new visit', 'Ost', undefined, 'WorkListStackNavigator', 'CreateVisitForm'],
  ['the record', 'Ost', ['VISIT_READ', 'PATIENT_READ'], 'MoreStackNavigator', 'PatientDetail'],
  ['the record, without a worklist', 'Ost', ['PATIENT_READ'], 'AdministrativeStackNavigator', 'PatientDetail'],
])('opens %s', (_, lastName, rights, stack, screen) => {
  // Ost has no planned visit here, so she gets the id 'new', to which no visit belongs.
  const patient = { ...patientOf('Wouters')!, resourceId: visitOf(lastName)?.patient.resourceId ?? 'new' };
  const visits = selectVisitsOfToday(phone.state).filter(
    ({ patient: { resourceId } }) => resourceId === patient.resourceId,
  );
  // No visit is planned any more, so none opens by itself, and those of Goossens lead to a choice.
  phone.dispatch(updateVisits(visits.map(visit => ({ ...visit, status: 'EXECUTED', identityValidation: undefined }))));
  const user = rights ? { ...phone.state.user, userPermissions: AccessRightUtil.transform(rights) } : phone.state.user;
  // The rights are put in a copy of the state, so the signed-in nurse keeps hers. Without
  // VISIT_READ, the record opens in the administrative stack instead of the More tab.
  EidNavigationService.navigateToVisitScreen(findCard(lastName), patient, { ...phone.state, user });
  expect(navigate.mock.calls).toMatchObject([[stack, { screen }]]);
});
