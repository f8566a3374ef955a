import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import type { Visit } from '#/foundation/records/Visit';
import { IdentityValidationUtil } from './IdentityValidationUtil';
import { VisitUtil } from './VisitUtil';

const isReadElectronically = ({ identityValidation }: Visit): boolean =>
  IdentityValidationUtil.isChipRead(identityValidation) ||
  (identityValidation?.documentType === IdentityDocumentType.ISIPLUS_CARD &&
    (identityValidation.type === IdentityValidationType.BARCODE ||
      identityValidation.type === IdentityValidationType.QR_CODE));

/** Cancelled visits have no part in a day's figures. */
const withoutCancelled = (visits: Visit[]): Visit[] =>
  visits.filter(visit => VisitUtil.isVisitPlanned(visit) || VisitUtil.isVisitExecuted(visit));

export const StatisticsUtil = {
  /** "2/3": executed visits of all that are planned or executed. */
  getExecutedVisitsRatio: (visits: Visit[]): string =>
    `${visits.filter(VisitUtil.isVisitExecuted).length}/${withoutCancelled(visits).length}`,

  /** A whole percentage. */
  getElectronicReadingsRatio: (visits: Visit[]): number => {
    const counted = withoutCancelled(visits);
    return counted.length && Math.round((counted.filter(isReadElectronically).length * 100) / counted.length);
  },
};
