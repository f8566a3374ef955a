import type { Patient } from '#/foundation/records/Patient';
import { DateUtil } from '#/foundation/util/DateUtil';

/** A newborn may not have a card yet. */
export const canGoWithoutCard = ({ birthDate }: Patient): boolean =>
  Boolean(birthDate) && DateUtil.youngerThanThreeMonths(birthDate);
