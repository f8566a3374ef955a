import type { RootState } from '#/core/store/RootState';

export const selectEnabled = ({ eidStub }: RootState) => eidStub.enabled;
export const selectStubEidData = ({ eidStub }: RootState) => eidStub.stubEidData;
