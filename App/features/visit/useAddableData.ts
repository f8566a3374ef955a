import { useTranslation } from 'react-i18next';

import { IconType } from '#/foundation/theme/IconType';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import type { SheetAction } from '#/ui/components/ActionSheet';
import { TestIds } from '#/ui/testIds/TestIds';
import { useFormVisit } from './useFormVisit';

const { EXCEPTIONAL_OCCURRENCE } = TestIds.addDataToVisitActions;

interface Options {
  /** Absent once the exceptional event is on the screen. */
  onAddExceptionalEvent?: () => void;
}

/** What the nurse can add to the visit now, in the order of the sheet. Belongs inside the visit form. */
export const useAddableData = ({ onAddExceptionalEvent }: Options): SheetAction[] => {
  const { t } = useTranslation();
  const visit = useFormVisit();
  const isClosed = VisitUtil.isVisitInvoiced(visit) || VisitUtil.isVisitCancelled(visit);

  const actions: SheetAction[] = [];
  if (onAddExceptionalEvent && !isClosed) {
    actions.push({
      label: t('visitTabScreen.exceptionalOccurrence'),
      icon: IconType.ALERT,
      testID: EXCEPTIONAL_OCCURRENCE,
      onPress: onAddExceptionalEvent,
    });
  }
  return actions;
};
