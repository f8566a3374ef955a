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
const OTHER_STRENGTHS: Partial<Record<string, string[]>> = {
  // Insulin, a powder in sachets, eye drops and an ointment.
  Insulare: ['100 U/ml', '200 U/ml', '300 U/ml'],
  Laxidoce: ['4 g', '10 g', '20 g'],
  Oculasan: ['1 mg/ml', '3 mg/ml', '5 mg/ml'],
  Zinkalva: ['100 mg/g', '200 mg/g', '400 mg/g'],
};

export const MEDICATION = NAMES.flatMap((name, index) =>
  (OTHER_STRENGTHS[name] ?? STRENGTHS).map((strength, at) => ({
    name: `${name} ${strength}`,
    codes: [{ system: 'cnk', code: String(9900000 + index * 10 + at), display: `${name} ${strength}` }],
  })),
);
