import { seedId } from './numbers.ts';

/** The plans to which prescriptions and visits of wound care belong. */
export const WOUND_PLANS = {
  LEMAIRE: seedId('carePlan/wound/lemaire'),
  /** Its wound isn't recorded yet. */
  DECLERCQ: seedId('carePlan/wound/declercq'),
  /** With two wounds. */
  CLAES: seedId('carePlan/wound/claes'),
};
export const LEMAIRE_WOUND = seedId('wound/lemaire');
export const CLAES_WOUNDS = { SACRUM: seedId('wound/claes/sacrum'), HEEL: seedId('wound/claes/heel') };

/** The plan of the first patient of the day. */
export const GOOSSENS_PLAN = seedId('carePlan/goossens');
