import { useCallback } from 'react';

import { DISPLAY_FORFAIT, DISPLAY_PRIVACY } from '#/core/accessRights/accessRightLists';
import { CoverageAPI, type Coverage } from '#/data/patient/CoverageAPI';
import { ForfaitAPI } from '#/data/patient/ForfaitAPI';
import type { Patient } from '#/foundation/records/Patient';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { ForfaitFormatter } from '#/foundation/util/ForfaitFormatter';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { useHasAccess } from '#/features/context/useHasAccess';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';

/** Shown until the server has answered. */
const UNKNOWN = '?';

const formatHolder = ({ globalMedicalFile }: Coverage): string => {
  const { organization, practitioner } = globalMedicalFile?.holder ?? {};
  return (
    organization?.name ||
    [practitioner?.lastName, practitioner?.firstName].filter(isNotBlank).join(' ') ||
    LayoutConstants.EMPTY_VALUE
  );
};

/** The patient's forfait and the holder of her medical file. Each is undefined if the nurse may not see it. */
export const useCoverageInfo = (patientResourceId: string, patient?: Patient) => {
  const canSeeForfait = useHasAccess(DISPLAY_FORFAIT);
  const canSeeHolder = useHasAccess(DISPLAY_PRIVACY);
  const { version, ssin } = patient ?? {};

  const loadForfait = useCallback(
    async (signal: AbortSignal) => ForfaitFormatter.format(await ForfaitAPI.findCurrent(patientResourceId, signal)),
    // Loads again when the patient was changed.
    // oxlint-disable-next-line react/exhaustive-deps
    [patientResourceId, version],
  );
  const loadCoverage = useCallback(
    async (signal: AbortSignal) => formatHolder(await CoverageAPI.sync(patientResourceId, signal)),
    // oxlint-disable-next-line react/exhaustive-deps
    [patientResourceId, version, ssin],
  );
  const forfait = useFocusedLoad(canSeeForfait ? loadForfait : undefined, { worksOffline: true });
  // The insurance can only be asked with a national number.
  const coverage = useFocusedLoad(canSeeHolder && isNotBlank(ssin) ? loadCoverage : undefined, { worksOffline: true });

  const holder = patient && !isNotBlank(ssin) ? LayoutConstants.EMPTY_VALUE : (coverage.data ?? UNKNOWN);
  return {
    forfait: canSeeForfait ? (forfait.data ?? UNKNOWN) : undefined,
    gmdHolder: canSeeHolder ? holder : undefined,
  };
};
