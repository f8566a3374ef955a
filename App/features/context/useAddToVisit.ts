import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { VisitContext } from './VisitContext';

/**
 * Everything that is saved with the open visit is entered through the returned function. It runs `add`, or tells the
 * nurse that this isn't possible: otherwise she would lose what she enters.
 */
export const useAddToVisit = (patientResourceId: string) => {
  const { t } = useTranslation();
  const { visit } = useContext(VisitContext);
  return (add: () => void): void => {
    if (visit?.patient.resourceId !== patientResourceId) {
      showErrorMessage({ errorKey: ErrorMessageKey.ADD_PARAMETER_NOT_ON_VISIT });
    } else if (VisitUtil.canSaveToday(visit)) {
      add();
    } else {
      const message = VisitUtil.isVisitInFuture(visit) ? t('visitTabScreen.futureVisit') : undefined;
      showErrorMessage({ errorKey: ErrorMessageKey.ACTION_DISABLED, message });
    }
  };
};
