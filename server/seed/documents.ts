import { readFileSync } from 'node:fs';

import type { DocumentType } from '../../App/foundation/codes/DocumentType.ts';
import type { Patient } from '../../App/foundation/records/Patient.ts';
import type { Clock } from '../Clock.ts';
import { DOCUMENTS, FILES, PHOTOS, VISITS } from '../kinds.ts';
import type { DocumentRecord } from '../kinds.ts';
import { pdf } from '../pdf.ts';
import type { Store } from '../Store.ts';
import { seedId } from './numbers.ts';
import { namedPatients } from './patients.ts';
import { ROLES } from './people.ts';
import { seedVisitId } from './visits.ts';

const JPEG = 'image/jpeg';
const PDF = 'application/pdf';

/** Drawings of things, never of people. */
const drawing = (name: string) => readFileSync(new URL(`files/${name}.jpg`, import.meta.url));

const TITLES: readonly [DocumentType, string][] = [
  ['NURSE_PRESCRIPTION', 'Voorschrift insuline'],
  ['DEMENTIA_CERTIFICATE', 'Attest dementie'],
  ['NURSE_ANAMNESIS', 'Anamnese'],
  ['NURSE_ATTACHMENT_81', 'Bijlage 81'],
  ['NURSE_ATTACHMENT_3', 'Bijlage 3'],
  ['NURSE_NURSING_CONSULTATION', 'Verpleegkundig consult'],
  ['NURSE_NURSING_SUMMARY', 'Verpleegkundige samenvatting'],
  ['TRANSFER_REPORT', 'Overdrachtsverslag'],
  ['REVOKE_INFORMED_CONSENT', 'Intrekking van de toestemming'],
  ['REGISTER_INFORMED_CONSENT', 'Geïnformeerde toestemming'],
  ['EBOX_CONSENT', 'Toestemming eBox'],
  ['PRESCRIPTION_PROPOSAL', 'Voorstel van voorschrift'],
  ['PARAMETERS', 'Overzicht van parameters'],
  ['WOUND_CARE_REPORT', 'Wondzorgverslag'],
  ['REFERENCE_NURSE_REPORT', 'Verslag referentieverpleegkundige'],
];

interface FileSeed {
  name: string;
  type: string;
  bytes: Buffer;
}

export function plantDocuments(store: Store, clock: Clock) {
  const { GOOSSENS, JOZEF_PEETERS, VAN_DEN_BOSSCHE, LEMAIRE } = namedPatients(clock);
  const photograph = ({ resourceId }: Patient, name: string) =>
    store.create(PHOTOS, { resourceId, patientResourceId: resourceId, type: JPEG, bytes: drawing(name) });
  photograph(GOOSSENS, 'tulip');
  photograph(JOZEF_PEETERS, 'bicycle');
  photograph(VAN_DEN_BOSSCHE, 'cake');

  const plant = (
    { resourceId: patientResourceId }: Patient,
    day: number,
    type: DocumentType,
    title: string,
    files: FileSeed[],
    others: Partial<DocumentRecord> = {},
  ) => {
    const resourceId = seedId(`document/${patientResourceId}/${type}/${title}`);
    const attachment = files.map(({ name, type: contentType, bytes }, index) => {
      const fileId = seedId(`file/${index}/${resourceId}`);
      store.create(FILES, { resourceId: fileId, patientResourceId, type: contentType, bytes });
      return { fileId, fileName: name, contentType, size: bytes.length };
    });
    return store.create(DOCUMENTS, {
      resourceId,
      patientResourceId,
      registrationDate: `${clock.day(day)}T09:00:00`,
      title,
      type,
      author: ROLES.MARIJKE,
      owner: ROLES.MARIJKE,
      source: 'NURSE',
      language: 'nl',
      direction: 'UNKNOWN',
      deletable: true,
      attachment,
      ...others,
    });
  };
  const page = (name: string, text: string): FileSeed => ({ name, type: PDF, bytes: pdf(text) });

  TITLES.forEach(([type, title], index) =>
    plant(GOOSSENS, -3 * index - 2, type, title, [page(`${type.toLowerCase()}.pdf`, title)]),
  );
  plant(GOOSSENS, -4, 'NURSE_OTHER', 'Brieven van het ziekenhuis', [
    page('scan.pdf', 'Eerste brief'),
    page('scan.pdf', 'Tweede brief'),
  ]);
  plant(GOOSSENS, -60, 'NURSE_OTHER', 'Ontslagbrief', [page('ontslagbrief.pdf', 'Ontslagbrief')], {
    source: 'MESSAGING',
    direction: 'INCOMING',
    author: ROLES.KAREL,
    owner: ROLES.KAREL,
    deletable: false,
  });
  plant(GOOSSENS, -61, 'NURSE_OTHER', 'Nog zonder bestand', []);
  plant(GOOSSENS, -5, 'NURSE_PRESCRIPTION_PHOTO', 'Foto van het voorschrift', [
    { name: 'voorschrift.jpeg', type: JPEG, bytes: drawing('tulip') },
  ]);

  const woundVisit = store.find(VISITS, seedVisitId(-2, '08:30', LEMAIRE));
  if (woundVisit) {
    const photo = { name: 'wonde.jpeg', type: JPEG, bytes: drawing('woundPlaceholder') };
    const { resourceId } = plant(LEMAIRE, -2, 'NURSE_WOUND_EVALUATION', 'Evaluatie van de wonde', [photo], {
      interventionResourceId: woundVisit.interventions[0]?.resourceId,
      encounterReferableItem: { type: 'VISIT', reference: woundVisit.resourceId },
    });
    store.amend(VISITS, { ...woundVisit, documentResourceIds: [resourceId] });
  }
}
