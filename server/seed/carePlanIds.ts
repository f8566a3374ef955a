import { seedId } from './numbers.ts';

/** The plans to which prescriptions and visits of wound care belong. */
export const WOUND_PLANS = {
  LEMAIRE: seedId('carePlan/wound/lemaire'),
  /** Its wound isn't recorded yet. */
  DECLERCQ: seedId('carePlan/wound/declercq'),
};
export const LEMAIRE_WOUND = seedId('wound/lemaire');
