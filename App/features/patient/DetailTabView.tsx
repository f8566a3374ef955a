import { useContext, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { EXECUTE_VISIT, UPDATE_VISIT } from '#/core/accessRights/accessRightLists';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { Spinner } from '#/ui/components/Spinner';
import { TabPages } from '#/ui/components/TabPages';
import { VisitTabContainer } from '#/features/visit/VisitTabContainer';
import { PatientContext } from '#/features/context/PatientContext';
import { PatientTabContainer } from './PatientTabContainer';
import type { ScrollableTab } from './ScrollableTab';

const PATIENT_TAB = 'PatientTab';
const VISIT_TAB = 'ExecuteVisitTab';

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
export const DetailTabView = ({
  patientResourceId,
  visit,
  identityValidation,
  onBack,
  onVisitDirty = doNothing,
}: Props) => {
  const { t } = useTranslation();
  const { accessRights, patientResourceId: selectedPatientId } = useContext(PatientContext);
  const [selected, setSelected] = useState(visit ? VISIT_TAB : PATIENT_TAB);
  const patientTab = useRef<ScrollableTab>(null);
  const visitTab = useRef<ScrollableTab>(null);

  // Until the patient is selected, the rights are those for the one before her.
  if (!accessRights || selectedPatientId !== patientResourceId) {
    return <Spinner />;
  }

  const patientPage = {
    key: PATIENT_TAB,
    title: t('visitForm.patient'),
    content: <PatientTabContainer ref={patientTab} patientId={patientResourceId} />,
  };
  if (!visit || !onBack || !AccessRightUtil.hasAccess(accessRights, [...EXECUTE_VISIT, ...UPDATE_VISIT], 'OR')) {
    return patientPage.content;
  }
  const visitPage = {
    key: VISIT_TAB,
    title: `${t('visitDetailScreen.visit')} ${DateFormatter.formatToShortDate(visit.date)}`,
    content: (
      <VisitTabContainer
        ref={visitTab}
        visit={visit}
        identityValidation={identityValidation}
        onBack={onBack}
        onDirty={onVisitDirty}
      />
    ),
  };

  const handlePress = (key: string) => {
    const isPatientTab = key === PATIENT_TAB;
    MatomoTracker.trackEvent(
      AnalyticsCategories.VISIT_DETAIL,
      isPatientTab ? AnalyticsActions.PATIENT_DETAIL : AnalyticsActions.VISIT_EXECUTE,
    );
    (isPatientTab ? patientTab : visitTab).current?.scrollToTop();
  };

  return (
    <TabPages pages={[patientPage, visitPage]} selected={selected} onSelect={setSelected} onTabPress={handlePress} />
  );
};
