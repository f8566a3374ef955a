/*
 * Decides which tabs about a patient are shown and which one opens first. `PatientContext`
 * supplies the access rights, and nothing is drawn until it holds the requested patient. The
 * candidates stand in a fixed order, with a falsy entry for a tab that doesn't apply, and are then
 * filtered. Two or more go to `TabPages`, while a single one is shown without a tab bar.
 */
import { useContext, useRef, useState, type RefObject, memo } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { DISPLAY_CARE_TAB, EXECUTE_VISIT, UPDATE_VISIT } from '#/core/accessRights/accessRightLists';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { TabPages, type TabPage } from '#/ui/components/TabPages';
import { CareFileOverviewContainer } from '#/features/carefile/CareFileOverviewContainer';
import type { useVisitDraft } from '#/features/visit/useVisitDraft';
import { VisitTabContainer } from '#/features/visit/VisitTabContainer';
import { PatientContext } from '#/features/context/PatientContext';
import { PatientTabContainer } from './PatientTabContainer';
import type { ScrollableTab } from './ScrollableTab';

/**
 * The three keys identify the tabs for selection and for finding their refs in `handlePress`, so
 * they must stay distinct.
 */
const PATIENT_TAB = 'PatientTab';
const VISIT_TAB = 'ExecuteVisitTab';
const CARE_FILE_TAB = 'CareFileTab';

interface DetailTab extends TabPage {
  /** Tracked when the title is pressed. */
  action: AnalyticsActions;
}

interface Props {
  patientResourceId: string;
  /**
   * The visit's tab also needs `onBack`, `visitDraft` and the right to change visits. If one of
   * them is missing, the tab is silently left out.
   */
  visit?: Visit;
  /** The day in the visit's form. */
  day?: string;
  identityValidation?: IdentityValidation;
  /** Called after the visit was executed, saved, planned again, cancelled or deleted. */
  onBack?: () => void;
  visitDraft?: ReturnType<typeof useVisitDraft>;
}

/** The tabs about a patient, and about the visit if there is one, that the nurse may see. */
export const DetailTabView = memo(function DetailTabView({
  patientResourceId,
  visit,
  day,
  identityValidation,
  onBack,
  visitDraft,
}: Props) {
  const { t } = useTranslation();
  const { accessRights, patientResourceId: selectedPatientId } = useContext(PatientContext);
  // Stays undefined until `TabPages` reports a selection. Until then the default tab is worked out
  // on each render, so it follows a `visit` that arrives later.
  const [selected, setSelected] = useState<string>();
  const patientTab = useRef<ScrollableTab>(null);
  const visitTab = useRef<ScrollableTab>(null);

  // Until this patient is selected, `accessRights` are those for the previous one.
  if (selectedPatientId !== patientResourceId) {
    // This return has to stay below the hooks above: React needs the same hooks in the same order
    // on every render.
    return null;
  }

  const canChangeVisit = AccessRightUtil.hasAccess(accessRights, [...EXECUTE_VISIT, ...UPDATE_VISIT], 'OR');
  const allTabs: (DetailTab | false | undefined)[] = [
    {
      key: PATIENT_TAB,
      title: t('visitForm.patient'),
      action: AnalyticsActions.PATIENT_DETAIL,
      content: <PatientTabContainer ref={patientTab} patientId={patientResourceId} />,
    },
    visit &&
      onBack &&
      visitDraft &&
      canChangeVisit && {
        key: VISIT_TAB,
        title: `${t('visitDetailScreen.visit')} ${DateFormatter.formatToShortDate(day)}`,
        action: AnalyticsActions.VISIT_EXECUTE,
        content: (
          <VisitTabContainer
            ref={visitTab}
            visit={visit}
            identityValidation={identityValidation}
            onBack={onBack}
            visitDraft={visitDraft}
          />
        ),
      },
    AccessRightUtil.hasAccess(accessRights, DISPLAY_CARE_TAB, 'OR') && {
      key: CARE_FILE_TAB,
      title: t('visitDetailScreen.careFile'),
      action: AnalyticsActions.PATIENT_RECORD,
      content: <CareFileOverviewContainer patientResourceId={patientResourceId} visitResourceId={visit?.resourceId} />,
    },
  ];
  const tabs = allTabs.filter(tab => !!tab);
  // The patient's tab has no condition, so it is `first` whenever the code gets here. `second` is
  // the visit's tab, or the care file if that one was left out.
  const [first, second] = tabs;
  if (!first || !second) {
    return first?.content;
  }

  const handlePress = (key: string) => {
    // The fallback to `first` keeps `action` defined for a key that isn't among the tabs.
    const { action } = tabs.find(tab => tab.key === key) ?? first;
    // The category depends on whether there is a visit, not on the pressed tab: the patient's tab
    // beside a visit is tracked as PATIENT_DETAIL under VISIT_DETAIL.
    MatomoTracker.trackEvent(visit ? AnalyticsCategories.VISIT_DETAIL : AnalyticsCategories.PATIENT_RECORD, action);
    // The care file has no `ref` and keeps its scroll position.
    const tabRefs: Record<string, RefObject<ScrollableTab | null>> = {
      [PATIENT_TAB]: patientTab,
      [VISIT_TAB]: visitTab,
    };
    // The first `?.` covers a key without a ref, the second a tab whose content isn't mounted and
    // whose ref is still null.
    tabRefs[key]?.current?.scrollToTop();
  };

  return (
    <TabPages
      pages={tabs}
      // Opens the visit's tab first, if there is one.
      selected={selected ?? (visit ? second : first).key}
      onSelect={setSelected}
      onTabPress={handlePress}
    />
  );
});
