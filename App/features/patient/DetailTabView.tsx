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
import { Spinner } from '#/ui/components/Spinner';
import { TabPages, type TabPage } from '#/ui/components/TabPages';
import { TestIds } from '#/ui/testIds/TestIds';
import { CareFileOverviewContainer } from '#/features/carefile/CareFileOverviewContainer';
import { VisitTabContainer } from '#/features/visit/VisitTabContainer';
import { PatientContext } from '#/features/context/PatientContext';
import { PatientTabContainer } from './PatientTabContainer';
import type { ScrollableTab } from './ScrollableTab';

const PATIENT_TAB = 'PatientTab';
const VISIT_TAB = 'ExecuteVisitTab';
const CARE_FILE_TAB = 'CareFileTab';

interface DetailTab extends TabPage {
  /** What a press on the title reports. */
  action: AnalyticsActions;
}

interface Props {
  patientResourceId: string;
  visit?: Visit;
  identityValidation?: IdentityValidation;
  /** The visit is executed, saved, planned again, cancelled or deleted. */
  onBack?: () => void;
  onVisitDirty?: () => void;
}

const doNothing = () => undefined;

/** All about one patient, and about the visit when there is one: as far as the nurse may see it. */
export const DetailTabView = memo(function DetailTabView({
  patientResourceId,
  visit,
  identityValidation,
  onBack,
  onVisitDirty = doNothing,
}: Props) {
  const { t } = useTranslation();
  const { accessRights, patientResourceId: selectedPatientId } = useContext(PatientContext);
  const [selected, setSelected] = useState<string>();
  const patientTab = useRef<ScrollableTab>(null);
  const visitTab = useRef<ScrollableTab>(null);

  // Until the patient is selected, the rights are those for the one before her.
  if (!accessRights || selectedPatientId !== patientResourceId) {
    return <Spinner testID={TestIds.anamnesis.SPINNER} />;
  }

  const canChangeVisit = AccessRightUtil.hasAccess(accessRights, [...EXECUTE_VISIT, ...UPDATE_VISIT], 'OR');
  const offered: (DetailTab | false | undefined)[] = [
    {
      key: PATIENT_TAB,
      title: t('visitForm.patient'),
      action: AnalyticsActions.PATIENT_DETAIL,
      content: <PatientTabContainer ref={patientTab} patientId={patientResourceId} />,
    },
    visit &&
      onBack &&
      canChangeVisit && {
        key: VISIT_TAB,
        title: `${t('visitDetailScreen.visit')} ${DateFormatter.formatToShortDate(visit.date)}`,
        action: AnalyticsActions.VISIT_EXECUTE,
        content: (
          <VisitTabContainer
            ref={visitTab}
            visit={visit}
            identityValidation={identityValidation}
            onBack={onBack}
            onDirty={onVisitDirty}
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
  const tabs = offered.filter(tab => !!tab);
  const [first, second] = tabs;
  if (!first || !second) {
    return first?.content;
  }

  const handlePress = (key: string) => {
    const { action } = tabs.find(tab => tab.key === key) ?? first;
    MatomoTracker.trackEvent(visit ? AnalyticsCategories.VISIT_DETAIL : AnalyticsCategories.PATIENT_RECORD, action);
    // A tab without a handle stays as it was left.
    const handles: Record<string, RefObject<ScrollableTab | null>> = {
      [PATIENT_TAB]: patientTab,
      [VISIT_TAB]: visitTab,
    };
    handles[key]?.current?.scrollToTop();
  };

  return (
    <TabPages
      pages={tabs}
      // The nurse comes for the visit, when there is one.
      selected={selected ?? (visit ? second : first).key}
      onSelect={setSelected}
      onTabPress={handlePress}
    />
  );
});
