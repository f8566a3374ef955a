import { selectEnvironment } from '#/core/config/configSelectors';
import type { RootState } from '#/core/store/RootState';
import { EnvironmentType } from '#/foundation/codes/EnvironmentType';
import { initialEidData, type EidData } from '#/foundation/records/EidData';

export const selectEnabled = ({ eidStub }: RootState) => eidStub.enabled;
export const selectStubEidData = ({ eidStub }: RootState) => eidStub.stubEidData;

/** Invented cards must never reach the visits of real patients. */
export const selectMayUseEidStub = (state: RootState): boolean => selectEnvironment(state) !== EnvironmentType.PRD;

/** What a reading gives instead of the card in the reader; nothing unless a developer has switched that on. */
export const selectStandInCard = (state: RootState): EidData | undefined =>
  selectEnabled(state) && selectMayUseEidStub(state) ? (selectStubEidData(state) ?? initialEidData()) : undefined;
