/*
 * Turns a list of visits into two figures, both measured against the visits that are planned or
 * executed, so that a cancelled visit lowers neither of them.
 */
import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import type { Visit } from '#/foundation/records/Visit';
import { IdentityValidationUtil } from './IdentityValidationUtil';
import { VisitUtil } from './VisitUtil';

/**
 * Besides a chip reading, only a scanned barcode or QR code of an ISI+ card counts. A barcode
 * scanned from an eID card doesn't.
 */
const isReadElectronically = ({ identityValidation }: Visit): boolean =>
  IdentityValidationUtil.isChipRead(identityValidation) ||
  (identityValidation?.documentType === IdentityDocumentType.ISIPLUS_CARD &&
    (identityValidation.type === IdentityValidationType.BARCODE ||
      identityValidation.type === IdentityValidationType.QR_CODE));

const withoutCancelled = (visits: Visit[]): Visit[] =>
  visits.filter(visit => VisitUtil.isVisitPlanned(visit) || VisitUtil.isVisitExecuted(visit));

export const StatisticsUtil = {
  /** Returns a text such as "2/3": executed visits out of all planned and executed ones. */
  getExecutedVisitsRatio: (visits: Visit[]): string =>
    `${visits.filter(VisitUtil.isVisitExecuted).length}/${withoutCancelled(visits).length}`,

  /** Returns a rounded percentage. */
  getElectronicReadingsRatio: (visits: Visit[]): number => {
    const counted = withoutCancelled(visits);
    // Without any counted visit this returns the length itself, 0, instead of dividing 0 by 0. One
    // reading in three visits gives 100 / 3, rounded to 33.
    return counted.length && Math.round((counted.filter(isReadElectronically).length * 100) / counted.length);
  },
};
