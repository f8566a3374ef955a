/*
 * Shows the sections of a care plan and a floating button that opens a sheet with the possible
 * actions. Both come from hooks that receive the same props, so this component only joins them and
 * holds whether the sheet is open. For an archived plan the button is disabled, and
 * showArchivedMessage is its handler for a press in that state.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { ActionSheet } from '#/ui/components/ActionSheet';
import { FloatingActionButton } from '#/ui/components/FloatingActionButton';
import { FloatingButtonSpace } from '#/ui/components/FloatingButtonSpace';
import { useFabPadding } from '#/ui/styles/useFabPadding';
import { TestIds } from '#/ui/testIds/TestIds';
import { FileSections } from '#/features/carefile/FileSections';
import { showArchivedMessage, isArchived } from './archivedCarePlan';
import { useCarePlanActions, type CarePlanActions } from './useCarePlanActions';
import { useCarePlanSections, type CarePlanSections } from './useCarePlanSections';

export const CarePlanDetails = (props: CarePlanSections & CarePlanActions) => {
  const { carePlan } = props;
  const { t } = useTranslation();
  const fabPadding = useFabPadding();
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  // An empty list removes both the floating button and the space reserved for it. The sheet stays
  // rendered but can't open, since that button is the only place that sets isSheetOpen to true.
  const actions = useCarePlanActions(props);
  return (
    <>
      <FileSections sections={useCarePlanSections(props)} contentStyle={fabPadding} />
      {actions.length > 0 && (
        <>
          <FloatingButtonSpace />
          <FloatingActionButton
            disabled={isArchived(carePlan)}
            onPressDisabled={showArchivedMessage}
            onPress={() => {
              MatomoTracker.trackEvent(AnalyticsCategories.CARE_PLAN, AnalyticsActions.FAB_CARE_PLAN);
              setIsSheetOpen(true);
            }}
          />
        </>
      )}
      <ActionSheet
        testID={TestIds.carePlanItem.ACTION_SHEET}
        title={t('carePlanScreen.carePlanDetail.actions.title')}
        isVisible={isSheetOpen}
        options={actions}
        onClose={() => setIsSheetOpen(false)}
      />
    </>
  );
};
