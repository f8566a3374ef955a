/*
 * Holds the code lists of the application in Dutch, French and English, built once when the module
 * loads. Rows of plain strings go through `concepts`, or through `related` where a family status
 * is added, and come out as objects with a code and texts. CODE_SYSTEMS and VALUE_SETS group the
 * resulting lists by name, while DIAGNOSES stands apart. The body sites are the one list that is
 * partly computed, by combining each paired body part with both sides.
 */
import type { Texts } from '../Texts.ts';

/**
 * One entry of a list, in all languages at once; whoever reads it still has to choose the
 * language.
 */
interface Concept {
  /**
   * Unique within its own list only. 'be' is a country as well as a nationality, so a code says
   * nothing without the name of its list.
   */
  code: string;
  /**
   * None of the three languages may be left out, since `concepts` fills them from a row that has a
   * place for each.
   */
  texts: Texts;
  /**
   * Present only on entries made by `related`, so a reader must allow for its absence, even among
   * the relationships: 'OTHER' has none. The value is the string '0' or '1', and both count as
   * true in a plain truth test, so compare it with the string itself.
   */
  properties?: { familyStatus: string };
}

/**
 * The code comes first, then the texts in a fixed order. As all four are strings, the compiler
 * catches a missing text but not two that changed places. The French and English columns are
 * easily mixed up where the words look alike, as with 'Confusion'.
 */
type Row = readonly [code: string, nl: string, fr: string, en: string];

/**
 * Takes the rows as separate arguments, so a list reads as a table without an extra pair of
 * brackets. The order of the rows is kept, and nothing is sorted or checked for duplicates: a code
 * written twice ends up in the list twice.
 */
const concepts = (...rows: Row[]): Concept[] => rows.map(([code, nl, fr, en]) => ({ code, texts: { nl, fr, en } }));

/**
 * Gives one status to a whole block of rows, so it is stated once instead of on every row. The row
 * for 'SON' in the block with '1' becomes an entry with code 'SON', its texts and `properties: {
 * familyStatus: '1' }`. To move a relationship to the other status, move its row to the other
 * block.
 */
const related = (familyStatus: string, ...rows: Row[]): Concept[] =>
  concepts(...rows).map(concept => ({ ...concept, properties: { familyStatus } }));

/**
 * The keys are the names by which a list is looked up. The type accepts any string as a key, so a
 * misspelt name still compiles and finds nothing. The relationships are three pieces joined in
 * order: those with status '1', those with '0', and 'OTHER' without a status at the end. Country
 * codes are in lower case, the same form as the 'be' that the practice rooms put in their address.
 * Countries and nationalities are sorted by their Dutch text, so in French or English the order
 * looks arbitrary unless the reader sorts again.
 */
export const CODE_SYSTEMS: Readonly<Record<string, readonly Concept[]>> = {
  relationship: [
    ...related(
      '1',
      ['SPOUSE', 'Echtgenoot of echtgenote', 'Époux ou épouse', 'Husband or wife'],
      ['PARTNER', 'Partner', 'Partenaire', 'Partner'],
      ['DAUGHTER', 'Dochter', 'Fille', 'Daughter'],
      ['SON', 'Zoon', 'Fils', 'Son'],
      ['CHILD_IN_LAW', 'Schoonzoon of schoondochter', 'Gendre ou belle-fille', 'Son- or daughter-in-law'],
      ['GRANDCHILD', 'Kleinkind', 'Petit-enfant', 'Grandchild'],
      ['MOTHER', 'Moeder', 'Mère', 'Mother'],
      ['FATHER', 'Vader', 'Père', 'Father'],
      ['SISTER', 'Zus', 'Sœur', 'Sister'],
      ['BROTHER', 'Broer', 'Frère', 'Brother'],
    ),
    ...related(
      '0',
      ['NEIGHBOUR', 'Buur', 'Voisin', 'Neighbour'],
      ['FRIEND', 'Vriend of vriendin', 'Ami ou amie', 'Friend'],
      ['ADMINISTRATOR', 'Bewindvoerder', 'Administrateur', 'Legal administrator'],
    ),
    ...concepts(['OTHER', 'Andere', 'Autre', 'Other']),
  ],
  speciality: concepts(
    ['GENERAL_PRACTITIONER', 'Huisarts', 'Médecin généraliste', 'General practitioner'],
    ['CARDIOLOGIST', 'Cardioloog', 'Cardiologue', 'Cardiologist'],
    ['GERIATRICIAN', 'Geriater', 'Gériatre', 'Geriatrician'],
    ['ONCOLOGIST', 'Oncoloog', 'Oncologue', 'Oncologist'],
    ['DIABETES_EDUCATOR', 'Diabeteseducator', 'Éducateur en diabétologie', 'Diabetes educator'],
    ['DIETICIAN', 'Diëtist', 'Diététicien', 'Dietician'],
    ['HOME_HELP', 'Gezinshulp', 'Aide familiale', 'Home help'],
    ['NURSE', 'Verpleegkundige', 'Infirmier', 'Nurse'],
    ['OCCUPATIONAL_THERAPIST', 'Ergotherapeut', 'Ergothérapeute', 'Occupational therapist'],
    ['PHARMACIST', 'Apotheker', 'Pharmacien', 'Pharmacist'],
    ['PHYSIOTHERAPIST', 'Kinesitherapeut', 'Kinésithérapeute', 'Physiotherapist'],
    ['PODIATRIST', 'Podoloog', 'Podologue', 'Podiatrist'],
    ['PSYCHOLOGIST', 'Psycholoog', 'Psychologue', 'Psychologist'],
    ['SOCIAL_WORKER', 'Maatschappelijk werker', 'Assistant social', 'Social worker'],
    ['SPEECH_THERAPIST', 'Logopedist', 'Logopède', 'Speech therapist'],
  ),
  country: concepts(
    ['be', 'België', 'Belgique', 'Belgium'],
    ['de', 'Duitsland', 'Allemagne', 'Germany'],
    ['fr', 'Frankrijk', 'France', 'France'],
    ['lu', 'Luxemburg', 'Luxembourg', 'Luxembourg'],
    ['nl', 'Nederland', 'Pays-Bas', 'Netherlands'],
    ['gb', 'Verenigd Koninkrijk', 'Royaume-Uni', 'United Kingdom'],
  ),
  nationality: concepts(
    ['be', 'Belg', 'Belge', 'Belgian'],
    ['gb', 'Brit', 'Britannique', 'British'],
    ['bg', 'Bulgaar', 'Bulgare', 'Bulgarian'],
    ['cd', 'Congolees', 'Congolaise', 'Congolese'],
    ['de', 'Duitser', 'Allemande', 'German'],
    ['fr', 'Fransman', 'Française', 'French'],
    ['it', 'Italiaan', 'Italienne', 'Italian'],
    ['lu', 'Luxemburger', 'Luxembourgeoise', 'Luxembourgish'],
    ['ma', 'Marokkaan', 'Marocaine', 'Moroccan'],
    ['nl', 'Nederlander', 'Néerlandaise', 'Dutch'],
    ['ua', 'Oekraïner', 'Ukrainienne', 'Ukrainian'],
    ['pl', 'Pool', 'Polonaise', 'Polish'],
    ['pt', 'Portugees', 'Portugaise', 'Portuguese'],
    ['ro', 'Roemeen', 'Roumaine', 'Romanian'],
    ['es', 'Spanjaard', 'Espagnole', 'Spanish'],
    ['tr', 'Turk', 'Turque', 'Turkish'],
  ),
  'encounter-status-reason': concepts(
    ['PATIENT_ABSENT', 'Patiënt niet thuis', 'Patient absent', 'Patient not at home'],
    ['PATIENT_HOSPITALISED', 'Patiënt opgenomen in het ziekenhuis', 'Patient hospitalisé', 'Patient in hospital'],
    ['PATIENT_REFUSED', 'Patiënt weigert de zorg', 'Soins refusés par le patient', 'Patient refused the care'],
    ['CARE_BY_FAMILY', 'Zorg door familie opgenomen', 'Soins assurés par la famille', 'Care given by the family'],
    ['PLANNING_ERROR', 'Fout in de planning', 'Erreur de planification', 'Planning error'],
  ),
};

/**
 * Parts that exist on both sides of the body. This list is only raw material: a bare 'KNEE' is not
 * a body site, but 'KNEE_RIGHT' and 'KNEE_LEFT' are. Dutch and English are in lower case because
 * the side comes before them, while French starts with a capital because there the part comes
 * first. There are 22 parts, which give 44 sites; with the 9 single ones that makes 53. Removing
 * two parts would leave 49, too few for the second page that the list below is meant to have.
 */
const BODY_PARTS = concepts(
  ['SHOULDER', 'schouder', 'Épaule', 'shoulder'],
  ['UPPER_ARM', 'bovenarm', 'Bras', 'upper arm'],
  ['ELBOW', 'elleboog', 'Coude', 'elbow'],
  ['FOREARM', 'onderarm', 'Avant-bras', 'forearm'],
  ['WRIST', 'pols', 'Poignet', 'wrist'],
  ['HAND', 'hand', 'Main', 'hand'],
  ['THUMB', 'duim', 'Pouce', 'thumb'],
  ['BREAST', 'borst', 'Sein', 'breast'],
  ['GROIN', 'lies', 'Aine', 'groin'],
  ['HIP', 'heup', 'Hanche', 'hip'],
  ['BUTTOCK', 'bil', 'Fesse', 'buttock'],
  ['ISCHIUM', 'zitbeen', 'Ischion', 'sit bone'],
  ['THIGH', 'dij', 'Cuisse', 'thigh'],
  ['KNEE', 'knie', 'Genou', 'knee'],
  ['SHIN', 'scheenbeen', 'Tibia', 'shin'],
  ['CALF', 'kuit', 'Mollet', 'calf'],
  ['INNER_ANKLE', 'enkel, binnenzijde', 'Cheville, face interne', 'ankle, inner side'],
  ['OUTER_ANKLE', 'enkel, buitenzijde', 'Cheville, face externe', 'ankle, outer side'],
  ['HEEL', 'hiel', 'Talon', 'heel'],
  ['SOLE', 'voetzool', 'Plante du pied', 'sole of the foot'],
  ['BIG_TOE', 'grote teen', 'Gros orteil', 'big toe'],
  ['TOES', 'kleine tenen', 'Petits orteils', 'small toes'],
);

/**
 * Here the capitals are the other way round: Dutch and English open the text, French closes it.
 * SHOULDER with RIGHT becomes 'SHOULDER_RIGHT', with 'Rechter schouder', 'Épaule, côté droit' and
 * 'Right shoulder'. Right comes before left, so the two sides of a part stand next to each other
 * in the result. Both this constant and BODY_PARTS must stay above BODY_SITES, which reads them as
 * soon as the module loads.
 */
const SIDES = concepts(['RIGHT', 'Rechter', 'côté droit', 'Right'], ['LEFT', 'Linker', 'côté gauche', 'Left']);

/** More than fifty, so that the list takes more than one page. */
const BODY_SITES: Concept[] = [
  ...concepts(
    ['SCALP', 'Hoofdhuid', 'Cuir chevelu', 'Scalp'],
    ['FACE', 'Gelaat', 'Visage', 'Face'],
    ['NECK', 'Hals', 'Cou', 'Neck'],
    ['CHEST', 'Borstkas', 'Thorax', 'Chest'],
    ['ABDOMEN', 'Buik', 'Abdomen', 'Abdomen'],
    ['UPPER_BACK', 'Bovenrug', 'Haut du dos', 'Upper back'],
    ['LOWER_BACK', 'Onderrug', 'Bas du dos', 'Lower back'],
    ['SACRUM', 'Stuit', 'Sacrum', 'Sacrum'],
    ['STOMA', 'Rond de stoma', 'Autour de la stomie', 'Around the stoma'],
  ),
  ...BODY_PARTS.flatMap(part =>
    SIDES.map(side => ({
      code: `${part.code}_${side.code}`,
      texts: {
        nl: `${side.texts.nl} ${part.texts.nl}`,
        fr: `${part.texts.fr}, ${side.texts.fr}`,
        en: `${side.texts.en} ${part.texts.en}`,
      },
    })),
  ),
];

/** What physicians diagnosed, by its code. The app only reads it, and asks for no list. */
export const DIAGNOSES: readonly Concept[] = concepts(
  ['A99', 'Palliatieve zorg', 'Soins palliatifs', 'Palliative care'],
  ['D86', 'Maagzweer', "Ulcère de l'estomac", 'Stomach ulcer'],
  ['K86', 'Hoge bloeddruk', 'Hypertension artérielle', 'High blood pressure'],
  ['K94', 'Trombose in het linkerbeen', 'Thrombose de la jambe gauche', 'Thrombosis in the left leg'],
  ['K95', 'Spataders', 'Varices', 'Varicose veins'],
  ['L75', 'Heupbreuk', 'Fracture de la hanche', 'Hip fracture'],
  ['P70', 'Dementie', 'Démence', 'Dementia'],
  ['R81', 'Longontsteking', 'Pneumonie', 'Pneumonia'],
  ['T90', 'Diabetes type 2', 'Diabète de type 2', 'Type 2 diabetes'],
);

/**
 * Looked up by name like CODE_SYSTEMS, and just as silent about a misspelt one. Origin and type of
 * a wound are separate lists, and nothing in this data ties a type to an origin: 'LEG_ULCER' does
 * not say whether the cause is 'VENOUS' or 'ARTERIAL'. Each stage of a pressure ulcer is a type
 * with its own code, not a number beside a shared one. The N and D codes have two digits, so
 * sorting them as text keeps them in numeric order: 'N09' comes before 'N10', where 'N9' would
 * come after it.
 */
export const VALUE_SETS: Readonly<Record<string, readonly Concept[]>> = {
  'mv-wound-origin': concepts(
    ['PRESSURE', 'Druk', 'Pression', 'Pressure'],
    ['VENOUS', 'Veneuze insufficiëntie', 'Insuffisance veineuse', 'Venous insufficiency'],
    ['ARTERIAL', 'Arteriële insufficiëntie', 'Insuffisance artérielle', 'Arterial insufficiency'],
    ['DIABETES', 'Diabetes', 'Diabète', 'Diabetes'],
    ['SURGERY', 'Operatie', 'Intervention chirurgicale', 'Surgery'],
    ['FALL', 'Val', 'Chute', 'Fall'],
    ['BURN', 'Verbranding', 'Brûlure', 'Burn'],
    ['MOISTURE', 'Vocht', 'Humidité', 'Moisture'],
    ['TUMOUR', 'Gezwel', 'Tumeur', 'Tumour'],
    ['UNKNOWN', 'Onbekend', 'Inconnue', 'Unknown'],
  ),
  'mv-wound-type': concepts(
    ['PRESSURE_ULCER_1', 'Decubitus graad 1', 'Escarre de stade 1', 'Pressure ulcer, stage 1'],
    ['PRESSURE_ULCER_2', 'Decubitus graad 2', 'Escarre de stade 2', 'Pressure ulcer, stage 2'],
    ['PRESSURE_ULCER_3', 'Decubitus graad 3', 'Escarre de stade 3', 'Pressure ulcer, stage 3'],
    ['PRESSURE_ULCER_4', 'Decubitus graad 4', 'Escarre de stade 4', 'Pressure ulcer, stage 4'],
    ['LEG_ULCER', 'Ulcus cruris', 'Ulcère de jambe', 'Leg ulcer'],
    ['DIABETIC_FOOT', 'Diabetische voetwonde', 'Plaie du pied diabétique', 'Diabetic foot wound'],
    ['SURGICAL_WOUND', 'Operatiewonde', 'Plaie opératoire', 'Surgical wound'],
    ['SKIN_TEAR', 'Skin tear', 'Déchirure cutanée', 'Skin tear'],
    ['GRAZE', 'Schaafwonde', 'Écorchure', 'Graze'],
    ['BURN_WOUND', 'Brandwonde', 'Brûlure', 'Burn wound'],
    ['FISTULA', 'Fistel', 'Fistule', 'Fistula'],
    ['ABSCESS', 'Abces', 'Abcès', 'Abscess'],
  ),
  'mv-body-site': BODY_SITES,
  'mv-condition-codes-lorvek': concepts(
    ['N01', 'Verhoogd valrisico', 'Risque de chute accru', 'Raised risk of falling'],
    ['N02', 'Verminderde mobiliteit', 'Mobilité réduite', 'Reduced mobility'],
    ['N03', 'Hulp nodig bij het wassen', 'Aide nécessaire pour la toilette', 'Needs help with washing'],
    ['N04', 'Hulp nodig bij het aankleden', "Aide nécessaire pour s'habiller", 'Needs help with dressing'],
    ['N05', 'Urineverlies', "Perte d'urine", 'Loss of urine'],
    ['N06', 'Moeilijke stoelgang', 'Transit difficile', 'Difficult bowel movement'],
    ['N07', 'Langdurige pijn', 'Douleur persistante', 'Lasting pain'],
    ['N08', 'Acute pijn', 'Douleur aiguë', 'Acute pain'],
    ['N09', 'Te weinig eetlust', "Manque d'appétit", 'Too little appetite'],
    ['N10', 'Te weinig drinken', 'Hydratation insuffisante', 'Drinks too little'],
    ['N11', 'Beschadigde huid', 'Peau abîmée', 'Damaged skin'],
    ['N12', 'Gevaar voor doorligwonden', "Risque d'escarres", 'Risk of pressure ulcers'],
    ['N13', 'Gevaar voor infectie', "Risque d'infection", 'Risk of infection'],
    ['N14', 'Schommelende bloedsuiker', 'Glycémie instable', 'Unstable blood sugar'],
    ['N15', 'Kortademig bij inspanning', "Essoufflement à l'effort", 'Short of breath on exertion'],
    ['N16', 'Slecht slapen', 'Mauvais sommeil', 'Sleeps badly'],
    ['N17', 'Vergeet medicatie', 'Oublie ses médicaments', 'Forgets medication'],
    ['N18', 'Verwardheid', 'Confusion', 'Confusion'],
    ['N19', 'Angst', 'Anxiété', 'Anxiety'],
    ['N20', 'Eenzaamheid', 'Solitude', 'Loneliness'],
    ['N21', 'Overbelaste mantelzorger', 'Aidant proche surchargé', 'Overburdened family carer'],
    ['N22', 'Moeite met slikken', 'Difficulté à avaler', 'Trouble swallowing'],
  ),
  'mv-objective-codes-lorvek': concepts(
    ['D01', 'Valt niet meer', 'Ne tombe plus', 'No longer falls'],
    ['D02', 'Stapt zelfstandig in huis', 'Marche seul dans la maison', 'Walks about the house alone'],
    ['D03', 'Wast het bovenlichaam zelf', 'Se lave seul le haut du corps', 'Washes the upper body alone'],
    ['D04', 'Kleedt zich zelf aan', "S'habille seul", 'Dresses alone'],
    ['D05', 'Blijft overdag droog', 'Reste au sec la journée', 'Stays dry during the day'],
    ['D06', 'Heeft regelmatig stoelgang', 'A un transit régulier', 'Has regular bowel movements'],
    ['D07', 'Pijnscore hoogstens 3', 'Score de douleur de 3 au plus', 'Pain score of at most 3'],
    ['D08', 'Gewicht blijft stabiel', 'Le poids reste stable', 'Weight stays stable'],
    ['D09', 'Drinkt anderhalve liter per dag', 'Boit un litre et demi par jour', 'Drinks a litre and a half a day'],
    ['D10', 'De wonde is gesloten', 'La plaie est fermée', 'The wound has closed'],
    ['D11', 'De huid blijft gaaf', 'La peau reste intacte', 'The skin stays whole'],
    ['D12', 'Geen tekens van infectie', "Pas de signe d'infection", 'No signs of infection'],
    ['D13', 'Bloedsuiker binnen de grenzen', 'Glycémie dans les limites', 'Blood sugar within limits'],
    ['D14', 'Slaapt zes uur na elkaar', "Dort six heures d'affilée", 'Sleeps six hours on end'],
    [
      'D15',
      'Neemt de medicatie zoals voorgeschreven',
      'Prend ses médicaments comme prescrit',
      'Takes medication as prescribed',
    ],
    ['D16', 'Heeft elke week bezoek', 'Reçoit une visite par semaine', 'Has a visitor every week'],
    ['D17', 'De mantelzorger heeft vrije tijd', "L'aidant proche a du temps libre", 'The family carer has free time'],
  ),
};
