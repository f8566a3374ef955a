import { seedId } from './numbers.ts';

/** The care plans of wounds. */
export const WOUND_PLANS = {
  LEMAIRE: seedId('carePlan/wound/lemaire'),
  /** Has no wound yet. */
  DECLERCQ: seedId('carePlan/wound/declercq'),
  /** Has two wounds. */
  CLAES: seedId('carePlan/wound/claes'),
};
export const LEMAIRE_WOUND = seedId('wound/lemaire');
export const CLAES_WOUNDS = { SACRUM: seedId('wound/claes/sacrum'), HEEL: seedId('wound/claes/heel') };

export const GOOSSENS_PLAN = seedId('carePlan/goossens');
