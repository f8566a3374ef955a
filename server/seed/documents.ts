/*
 * Seeds the documents of one patient and the photographs of three. Two tables drive most of it:
 * TEXTS gives one document per entry and SERIES gives recurring ones, while the special cases are
 * written out in addDocuments. There, seed works out the fields that depend on day and type, and
 * add stores the result with any overrides on top. The number of documents matters, because
 * documents.test.ts expects the list to take three pages.
 */
import type { DocumentType } from '../../App/foundation/codes/DocumentType.ts';
import type { Patient } from '../../App/foundation/records/Patient.ts';
import type { Clock } from '../Clock.ts';
import { PHOTOS } from '../kinds.ts';
import type { DocumentRecord } from '../kinds.ts';
import type { Store } from '../Store.ts';
import { addDocument, drawing, JPEG, newDocument, pages, photo, seedFile } from './addDocument.ts';
import type { FileSeed } from './addDocument.ts';
import { namedPatients } from './patients.ts';
import { ROLES } from './people.ts';

const DOCX = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document';

/**
 * Used twice, for the anamnesis and for the nursing summary, so a change shows in both.
 */
const ANAMNESIS = [
  'Mevrouw woont alleen sinds 2015. Haar dochter komt elke zondag.',
  'Ze kookt zelf en let op suiker en zout.',
  'Ze hoort minder goed met het linkeroor: graag rustig en van dichtbij spreken.',
  'Ze wandelt met een stok, buitenshuis met de rollator.',
];

/** Longer than one page. */
const DIARY = Array.from({ length: 14 }, (_, day) => [
  `Dag ${day + 1}`,
  `   Bloedsuiker nuchter ${112 + ((day * 17) % 39)} mg/dl, insuline gegeven`,
  `   ${['Goed geslapen', 'Wat duizelig bij het opstaan', 'Buiten gewandeld', 'Bezoek van familie'][day % 4]}`,
]).flat();

/**
 * The order decides the dates: each entry is registered three days before the one above it. The
 * title also serves as the heading and the file name of the PDF.
 */
const TEXTS: readonly [DocumentType, title: string, lines: readonly string[]][] = [
  [
    'NURSE_PRESCRIPTION',
    'Voorschrift insuline',
    ['Insulare 100 U/ml, 12 eenheden', 'Tweemaal per dag, voor de maaltijd'],
  ],
  ['DEMENTIA_CERTIFICATE', 'Attest dementie', ['Onderzocht op de geheugenraadpleging.', 'Besluit: geen dementie.']],
  ['NURSE_ANAMNESIS', 'Anamnese', ANAMNESIS],
  ['NURSE_ATTACHMENT_81', 'Bijlage 81', ['Opvolging van een patiënt met diabetes', 'Aanvraag voor twaalf maanden']],
  ['NURSE_ATTACHMENT_3', 'Bijlage 3', ['Evaluatieschaal', 'Totaal: hulp nodig bij wassen en bij verplaatsen']],
  ['NURSE_NURSING_CONSULTATION', 'Verpleegkundig consult', ['Voeten nagekeken: huid gaaf, gevoel links verminderd.']],
  ['NURSE_NURSING_SUMMARY', 'Verpleegkundige samenvatting', ANAMNESIS],
  ['TRANSFER_REPORT', 'Verslag overdracht', DIARY],
  ['REVOKE_INFORMED_CONSENT', 'Intrekking van de toestemming', ['Op vraag van de patiënt, later opnieuw gegeven.']],
  ['REGISTER_INFORMED_CONSENT', 'Geïnformeerde toestemming', ['Mevrouw gaat akkoord met het delen van gegevens.']],
  ['EBOX_CONSENT', 'Toestemming eBox', ['Mevrouw ontvangt haar brieven liever op papier.']],
  ['PRESCRIPTION_PROPOSAL', 'Voorstel van voorschrift', ['Onderhuidse inspuiting, tien keer']],
  ['PARAMETERS', 'Overzicht van parameters', ['Bloeddruk 134/79 mmHg', 'Gewicht 64,4 kg', 'Hartslag 71 per minuut']],
  ['WOUND_CARE_REPORT', 'Verslag wondzorg', ['Schaafwonde aan de rechter elleboog', 'Gesloten na negen dagen']],
  ['REFERENCE_NURSE_REPORT', 'Verslag referentieverpleegkundige', ['De behandeling mag zo verder gaan.']],
];

/** Letters and prescriptions come in; the office's own texts go out. */
const INCOMING: readonly DocumentType[] = [
  'NURSE_OTHER',
  'NURSE_PRESCRIPTION',
  'NURSE_PRESCRIPTION_PHOTO',
  'DEMENTIA_CERTIFICATE',
];

/** Recurring documents, so that the list takes three pages. */
const SERIES: readonly {
  /**
   * Days between two documents of the series, and also the age of the newest one.
   */
  every: number;
  /**
   * Together the three series give 37 documents, which is most of the list.
   */
  count: number;
  type: DocumentType;
  title: string;
  /**
   * Every document of the series gets these same files.
   */
  files: FileSeed[];
  /**
   * Spread last, so these win over the fields that seed works out.
   */
  others?: Partial<DocumentRecord>;
}[] = [
  {
    every: 61,
    count: 17,
    type: 'NURSE_OTHER',
    title: 'Uitslag van het bloedonderzoek',
    files: [
      pages('bloedonderzoek.pdf', 'Bloedonderzoek', [
        'Nuchtere glucose 128 mg/dl',
        'HbA1c 7,1 %',
        'Creatinine 0,9 mg/dl',
      ]),
    ],
    others: { source: 'MESSAGING', author: ROLES.KAREL, owner: ROLES.KAREL, deletable: false },
  },
  {
    every: 88,
    count: 12,
    type: 'NURSE_PRESCRIPTION_PHOTO',
    title: 'Foto van het nieuwe voorschrift',
    files: [photo('voorschrift.jpeg', 'prescription')],
    others: { source: 'VISITRA_UPLOAD', author: ROLES.PIETER, owner: ROLES.PIETER },
  },
  {
    every: 120,
    count: 8,
    type: 'PARAMETERS',
    title: 'Parameters voor de huisarts',
    files: [
      pages('parameters.pdf', 'Parameters', [
        'Bloeddruk, hartslag en gewicht van de voorbije maanden',
        'Geen opmerkingen',
      ]),
    ],
  },
];

export function addDocuments(store: Store, clock: Clock) {
  const { GOOSSENS, JOZEF_PEETERS, VAN_DEN_BOSSCHE } = namedPatients(clock);
  // The photograph takes the patient's own id as its id, so a patient's id is enough to find it
  // and there is one photograph per patient.
  const photograph = ({ resourceId }: Patient, name: string) =>
    store.create(PHOTOS, { resourceId, patientResourceId: resourceId, type: JPEG, bytes: drawing(name) });
  photograph(GOOSSENS, 'tulip');
  photograph(JOZEF_PEETERS, 'bicycle');
  photograph(VAN_DEN_BOSSCHE, 'cake');

  // The direction follows from the type alone: NURSE_OTHER is in the list above and becomes
  // INCOMING, PARAMETERS is not and becomes OUTGOING. An override after the spread can still
  // change it.
  const seed = (day: number, type: DocumentType, title: string, files: FileSeed[]) => ({
    patientResourceId: GOOSSENS.resourceId,
    registrationDate: `${clock.day(day)}T09:00:00`,
    type,
    title,
    files,
    direction: INCOMING.includes(type) ? ('INCOMING' as const) : ('OUTGOING' as const),
  });
  // The parameters are derived from those of seed, so the two stay in step, with optional
  // overrides as a fifth argument.
  const add = (...[day, type, title, files, others]: [...Parameters<typeof seed>, Partial<DocumentRecord>?]) =>
    addDocument(store, { ...seed(day, type, title, files), ...others });

  // Index 0 gives day -2, index 1 gives day -5 and the last of the fifteen, index 14, gives day
  // -44.
  TEXTS.forEach(([type, title, lines], index) =>
    add(-3 * index - 2, type, title, [pages(`${title}.pdf`, title, lines)]),
  );
  // Both files have the same name on purpose of variety in content: a file name does not identify
  // a file within its document, so downloads go by file id.
  add(-4, 'NURSE_OTHER', 'Brieven van het ziekenhuis', [
    pages('scan.pdf', 'Eerste brief', ['Uw afspraak bij de oogarts is verplaatst.']),
    pages('scan.pdf', 'Tweede brief', ['Breng uw bril en uw medicatielijst mee.']),
  ]);
  // Shared by the discharge letter and by the bundle with its parts. The const assertion keeps the
  // source a literal type.
  const fromHospital = {
    source: 'MESSAGING',
    author: ROLES.KAREL,
    owner: ROLES.KAREL,
    deletable: false,
  } as const;
  add(-60, 'NURSE_OTHER', 'Ontslagbrief', [pages('ontslagbrief.pdf', 'Ontslagbrief')], fromHospital);
  // An empty list of files gives a document that has nothing to download.
  add(-61, 'NURSE_OTHER', 'Nog zonder bestand', []);
  add(-5, 'NURSE_PRESCRIPTION_PHOTO', 'Foto van het voorschrift', [photo('voorschrift.jpeg', 'prescription')]);
  add(-6, 'NURSE_OTHER', 'Medicatie van deze week', [photo('pillendoos.jpeg', 'pillBox')], {
    source: 'VISITRA_UPLOAD',
  });
  // Written out as a plain FileSeed, because its bytes come from seedFile and not from pages or
  // photo.
  add(-7, 'NURSE_OTHER', 'Oefeningen van de kinesist', [
    { name: 'oefeningen.docx', type: DOCX, bytes: seedFile('exercises.docx') },
  ]);
  // Makes a document that is placed inside another one. It goes through newDocument and not
  // addDocument, and its result ends up in the documents of the bundle below. The day is the same
  // -9 as that of the bundle.
  const part = (title: string, files: FileSeed[]) =>
    newDocument(store, { ...seed(-9, 'NURSE_OTHER', title, files), ...fromHospital });
  // Has a file of its own besides the two nested documents, each of which has one file too.
  add(-9, 'NURSE_OTHER', 'Bundel van de oogarts', [pages('bundel.pdf', 'Inhoud', ['1. Verslag', '2. Voorschrift'])], {
    ...fromHospital,
    documents: [
      part('Verslag van de oogarts', [pages('verslag.pdf', 'Verslag', ['Beginnende staar, controle over een jaar.'])]),
      part('Voorschrift van de oogarts', [
        pages('druppels.pdf', 'Voorschrift', ['Oculasan 5 mg/ml, elke avond één druppel']),
      ]),
    ],
  });
  // Counting starts at one interval ago, not today: the blood tests fall on days -61, -122 and so
  // on to -1037. Within a series, only the date and the name differ, and the index supplies that
  // name.
  SERIES.forEach(({ every, count, type, title, files, others }) =>
    Array.from({ length: count }, (_, index) =>
      addDocument(store, { ...seed(-every * (index + 1), type, title, files), name: index, ...others }),
    ),
  );
}
