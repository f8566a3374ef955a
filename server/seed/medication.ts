/** Invented names. Each has several strengths, so that a search for a name finds more than one. */
const NAMES = [
  'Amilodor',
  'Belvarin',
  'Cardolix',
  'Dolpermin',
  'Enterovas',
  'Fluxamel',
  'Gastrivan',
  'Heprasol',
  'Insulare',
  'Kalivorm',
  'Laxidoce',
  'Metofrin',
  'Nervatil',
  'Oculasan',
  'Pulmoveen',
  'Rovastel',
  'Sedaniel',
  'Thyrolan',
  'Vitadorm',
  'Zinkalva',
];

const STRENGTHS = ['5 mg', '20 mg', '100 mg'];

export const MEDICATION = NAMES.flatMap((name, index) =>
  STRENGTHS.map((strength, at) => ({
    name: `${name} ${strength}`,
    codes: [{ system: 'cnk', code: String(9900000 + index * 10 + at), display: `${name} ${strength}` }],
  })),
);
