import type { Patient } from '../../App/foundation/records/Patient.ts';

/** Values by the code of their entry in the template. */
export type Values = Record<string, number | string | boolean>;

/** How a patient's values developed over three years. */
interface Course {
  height: number;
  weight(daysAgo: number): number;
  pressure(daysAgo: number): [systolic: number, diastolic: number];
  pulse: number;
  pain: number;
  /** The first day of fever, in days before today. */
  feverStart?: number;
}

const FEVER = [
  { temperature: 37.9, remark: 'Hoest en heeft het koud. Huisarts verwittigd.' },
  { temperature: 39.1, remark: 'Blijft in bed, drinkt weinig.' },
  { temperature: 39.4, remark: 'Huisarts langs geweest: antibiotica gestart.' },
  { temperature: 38.6, remark: 'Hoest nog, drinkt beter.' },
  { temperature: 37.5, remark: 'Zit weer in de zetel.' },
];

/** Returns from 0 to 1 how far a development has come that lasted from `from` to `to`. */
const progress = (daysAgo: number, from: number, to: number) =>
  Math.min(1, Math.max(0, (from - daysAgo) / (from - to)));

/** High blood pressure, under control for two years; one week of flu. */
export const STEADY = {
  height: 162,
  weight: daysAgo => 64.4 + Math.sin(daysAgo / 58),
  pressure: daysAgo => {
    const effect = progress(daysAgo, 800, 640);
    return [171 - 36 * effect, 97 - 19 * effect];
  },
  pulse: 72,
  pain: 1,
  feverStart: 152,
} satisfies Course;

/** Loses a fifth of her weight in three years, the last part after pneumonia. */
export const DECLINING = {
  height: 158,
  weight: daysAgo => 72.3 - 9 * progress(daysAgo, 1090, 120) - 5.2 * progress(daysAgo, 112, 20),
  pressure: daysAgo => [131 - 14 * progress(daysAgo, 1090, 0), 76 - 8 * progress(daysAgo, 1090, 0)],
  pulse: 78,
  pain: 3,
  feverStart: 106,
} satisfies Course;

export const feverDays = ({ feverStart }: { feverStart: number }) => FEVER.map((_, index) => feverStart - index);

/** Returns a number between -1 and 1 that looks random but is the same at every start. */
const chance = (daysAgo: number, code: number) => Math.sin(daysAgo * 12.9898 + code * 78.233);

const toTenth = (value: number) => Math.round(value * 10) / 10;

/** A patient without a story has values of her own, the same at every start. */
export function ordinary({ recordNumber, gender }: Pick<Patient, 'recordNumber' | 'gender'>): Course {
  const number = Number(recordNumber);
  const own = (code: number) => chance(number * code, code);
  const height = Math.round((gender === 'male' ? 173 : 160) + 7 * own(3));
  const weight = (26 + 4 * own(7)) * (height / 100) ** 2;
  return {
    height,
    weight: () => weight,
    pressure: daysAgo => [130 + 13 * own(5) + 4 * chance(number + daysAgo, 5), 76 + 6 * own(5)],
    pulse: 71 + 7 * own(6),
    pain: 1 + own(11),
  };
}

/** `number` counts the visits back from the newest, which is 0. */
export function vitalSigns(course: Course, daysAgo: number, number: number): Values {
  const { height, pulse, pain, feverStart = -1 } = course;
  const fever = FEVER[feverStart - daysAgo];
  const weight = toTenth(course.weight(daysAgo) + 0.3 * chance(daysAgo, 1));
  const [systolic, diastolic] = course.pressure(daysAgo);
  return {
    1: weight,
    7: toTenth(weight / (height / 100) ** 2),
    5: Math.round(systolic + 6 * chance(daysAgo, 5)),
    4: Math.round(diastolic + 4 * chance(daysAgo, 4)),
    9: fever?.temperature ?? toTenth(36.6 + 0.3 * chance(daysAgo, 9)),
    6: Math.round(pulse + 5 * chance(daysAgo, 6) + (fever ? 18 : 0)),
    11: Math.max(0, Math.round(pain + 1.6 * chance(daysAgo, 11))),
    ...(number % 13 === 0 && { 3: height }),
    ...(number % 3 === 0 && { 10847: `Type ${3 + (number % 2)}` }),
    ...(fever && { 12: fever.remark }),
  };
}
