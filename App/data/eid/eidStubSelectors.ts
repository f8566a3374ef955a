import { selectEnvironment } from '#/core/config/configSelectors';
import type { RootState } from '#/core/store/RootState';
import { EnvironmentType } from '#/foundation/codes/EnvironmentType';
import { initialEidData, type EidData } from '#/foundation/records/EidData';

export const selectEnabled = ({ eidStub }: RootState) => eidStub.enabled;
export const selectStubEidData = ({ eidStub }: RootState) => eidStub.stubEidData;

/** In production, an invented card could validate the visits of real patients. */
export const selectMayUseEidStub = (state: RootState): boolean => selectEnvironment(state) !== EnvironmentType.PRD;

/** Returns the invented card that replaces the one in the reader, if a developer has enabled it. */
export const selectStandInCard = (state: RootState): EidData | undefined =>
  selectEnabled(state) && selectMayUseEidStub(state) ? (selectStubEidData(state) ?? initialEidData()) : undefined;
