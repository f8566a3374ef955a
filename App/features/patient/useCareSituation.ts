/*
 * Loads a patient's forfait and the holder of the medical file, each only if the access rights
 * allow it. A value the nurse may not see is undefined, one that hasn't arrived is a question
 * mark, and a holder who can't be determined is shown as the empty value. The two loads are
 * independent, so one can be shown while the other is still under way.
 */
import { useCallback, useContext } from 'react';

import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { DISPLAY_FORFAIT, DISPLAY_PRIVACY } from '#/core/accessRights/accessRightLists';
import { CoverageAPI, type Coverage } from '#/data/patient/CoverageAPI';
import { ForfaitAPI } from '#/data/patient/ForfaitAPI';
import type { Patient } from '#/foundation/records/Patient';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { ForfaitFormatter } from '#/foundation/util/ForfaitFormatter';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { PatientContext } from '#/features/context/PatientContext';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';

/** Until the server has answered. */
const UNKNOWN = '?';

/**
 * An organization goes before a practitioner. Blank names are filtered out before the join, so a
 * practitioner with only a last name gets no stray space; if nothing is left, the empty value is
 * used.
 */
const formatHolder = ({ globalMedicalFile }: Coverage): string => {
  const { organization, practitioner } = globalMedicalFile?.holder ?? {};
  return (
    organization?.name ||
    [practitioner?.lastName, practitioner?.firstName].filter(isNotBlank).join(' ') ||
    LayoutConstants.EMPTY_VALUE
  );
};

/** How a patient's care is paid and who holds her medical file, each absent for whom it isn't meant. */
export const useCareSituation = (patientId: string, patient?: Patient) => {
  const { accessRights } = useContext(PatientContext);
  const seesForfait = AccessRightUtil.hasAccess(accessRights, DISPLAY_FORFAIT);
  const seesHolder = AccessRightUtil.hasAccess(accessRights, DISPLAY_PRIVACY);
  // Both are undefined until the patient is known. The forfait doesn't wait for that, but the
  // coverage does, as it needs the ssin.
  const { version, ssin } = patient ?? {};

  const loadForfait = useCallback(
    async (signal: AbortSignal) => ForfaitFormatter.format(await ForfaitAPI.findCurrent(patientId, signal)),
    // Another version of the patient may have brought another answer.
    // oxlint-disable-next-line react/exhaustive-deps
    [patientId, version],
  );
  // Depends on the ssin too, so that a corrected number leads to a new request.
  const loadCoverage = useCallback(
    async (signal: AbortSignal) => formatHolder(await CoverageAPI.sync(patientId, signal)),
    // oxlint-disable-next-line react/exhaustive-deps
    [patientId, version, ssin],
  );
  const forfait = useFocusedLoad(seesForfait ? loadForfait : undefined);
  // Insurances know people by their national number.
  const coverage = useFocusedLoad(seesHolder && isNotBlank(ssin) ? loadCoverage : undefined);

  // For a known patient without ssin nothing is loaded, so a question mark would never be
  // replaced. While the patient herself is unknown, the question mark stays.
  const holder = patient && !isNotBlank(ssin) ? LayoutConstants.EMPTY_VALUE : (coverage.data ?? UNKNOWN);
  return {
    forfait: seesForfait ? (forfait.data ?? UNKNOWN) : undefined,
    gmdHolder: seesHolder ? holder : undefined,
  };
};
