import type { RootState } from '#/core/store/RootState';

export const selectReaderConnected = ({ eid }: RootState) => Boolean(eid.isReaderConnected);
export const selectCardInserted = ({ eid }: RootState) => Boolean(eid.isCardInserted);
export const selectIsInitialized = ({ eid }: RootState) => Boolean(eid.isInitialised);
export const selectEidData = ({ eid }: RootState) => eid.eidData;
export const selectError = ({ eid }: RootState) => eid.error;
export const selectEidProgress = ({ eid }: RootState) => eid.eidProgress;
export const selectShowNoCardInsertedModal = ({ eid }: RootState) => eid.showNoCardInsertedModal;
export const selectShowErrorReadingCardModal = ({ eid }: RootState) => eid.showErrorReadingCardModal;
export const selectShowEidInfoMatchesAlert = ({ eid }: RootState) => eid.showEidInfoMatchesAlert;
export const selectEidPhotoError = ({ eid }: RootState) => eid.eidPhotoError;
export const selectUpdatePatientError = ({ eid }: RootState) => eid.updatePatientError;
