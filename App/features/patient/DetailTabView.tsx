import { useContext, useRef, useState, type RefObject, memo } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { DISPLAY_CARE_TAB, EXECUTE_VISIT, UPDATE_VISIT } from '#/core/accessRights/accessRightLists';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { useAppSelector } from '#/core/store/hooks';
import { selectUserPermissions } from '#/core/user/userSelectors';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { Spinner } from '#/ui/components/Spinner';
import { TabPages, type TabPage } from '#/ui/components/TabPages';
import { TestIds } from '#/ui/testIds/TestIds';
import { CareFileOverviewContainer } from '#/features/carefile/CareFileOverviewContainer';
import type { useVisitDraft } from '#/features/visit/useVisitDraft';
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
  /** What she enters in the visit. */
  visitDraft?: ReturnType<typeof useVisitDraft>;
}

/** All about one patient, and about the visit when there is one: as far as the nurse may see it. */
export const DetailTabView = memo(function DetailTabView({
  patientResourceId,
  visit,
  identityValidation,
  onBack,
  visitDraft,
}: Props) {
  const { t } = useTranslation();
  const { accessRights, patientResourceId: selectedPatientId } = useContext(PatientContext);
  const userRights = useAppSelector(selectUserPermissions);
  const [selected, setSelected] = useState<string>();
  const patientTab = useRef<ScrollableTab>(null);
  const visitTab = useRef<ScrollableTab>(null);

  // Until the patient is selected, the rights are those for the one before her.
  if (selectedPatientId !== patientResourceId) {
    return null;
  }

  // The nurse doesn't wait for a slow answer: until then, her own rights decide which tabs there are.
  const held = accessRights ?? userRights;
  const canChangeVisit = AccessRightUtil.hasAccess(held, [...EXECUTE_VISIT, ...UPDATE_VISIT], 'OR');
  const offered: (DetailTab | false | undefined)[] = [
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
        title: `${t('visitDetailScreen.visit')} ${DateFormatter.formatToShortDate(visit.date)}`,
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
    AccessRightUtil.hasAccess(held, DISPLAY_CARE_TAB, 'OR') && {
      key: CARE_FILE_TAB,
      title: t('visitDetailScreen.careFile'),
      action: AnalyticsActions.PATIENT_RECORD,
      content: accessRights ? (
        <CareFileOverviewContainer patientResourceId={patientResourceId} visitResourceId={visit?.resourceId} />
      ) : (
        <Spinner testID={TestIds.anamnesis.SPINNER} />
      ),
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
