import { useMemo } from 'react';

import { NavigationService } from '#/core/navigation/NavigationService';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { resetEidData } from '#/data/eid/eidSlice';
import { openVisit } from '#/data/workList/openVisit';
import { selectDayParts, selectTours } from '#/data/workList/workListSelectors';
import { WorkListUtil } from '#/foundation/util/WorkListUtil';
import { SelectVisitSummary } from './SelectVisitSummary';

/** After the card of a patient with several visits today was read, the nurse chooses the visit. */
export const SelectVisitSummaryContainer = ({ navigation, route }: ScreenProps<'SelectVisit'>) => {
  const { patient, visitSummaries, identityValidation } = route.params;
  const dispatch = useAppDispatch();
  const dayParts = useAppSelector(selectDayParts);
  const tours = useAppSelector(selectTours);
  const dayPartVisits = useMemo(
    () => WorkListUtil.mapVisitSummariesToFlatListDataWithSections(dayParts, tours, visitSummaries),
    [dayParts, tours, visitSummaries],
  );

  const goBack = () => {
    dispatch(resetEidData());
    navigation.goBack();
  };
  const planVisit = () =>
    NavigationService.navigate(Screens.WORKLIST_STACK_NAVIGATOR, {
      screen: Screens.CREATE_VISIT_FORM,
      params: { patient, identityValidation, shouldOpenVisit: true },
    });

  return (
    <SelectVisitSummary
      dayPartVisits={dayPartVisits}
      onBack={goBack}
      onVisitSummarySelected={visit => openVisit(visit, identityValidation)}
      onAdd={planVisit}
    />
  );
};
