import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch } from '#/core/store/hooks';
import { DocumentAPI } from '#/data/document/DocumentAPI';
import { HubDocumentAPI } from '#/data/document/HubDocumentAPI';
import { findVisitById } from '#/data/workList/workListAsyncThunks';
import { showConfirmAlert, showDestructiveAlert } from '#/foundation/feedback/alerts';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage, showInfoMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import type { Document } from '#/foundation/records/Document';
import { PatientPage } from '#/ui/components/PatientPage';
import { useConnection } from '#/ui/components/useConnection';
import { VisitContext } from '#/features/context/VisitContext';
import { DocumentOverview } from './DocumentOverview';
import { useDocuments } from './useDocuments';

type Props = ScreenProps<'documentationOverview'>;

const Documents = ({ navigation, route }: Props) => {
  const { patientResourceId } = route.params;
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { visit } = useContext(VisitContext);
  const { doWhenOnline } = useConnection();
  const { documents, canLoadMore, loadingPage, hasFailed, refresh, loadMore } = useDocuments(patientResourceId);

  const publish = async ({ resourceId = '' }: Document) => {
    MatomoTracker.trackEvent(AnalyticsCategories.DOCUMENT, AnalyticsActions.PUBLISH_TO_HUB);
    try {
      await HubDocumentAPI.publishToHub(patientResourceId, resourceId);
      showInfoMessage(t('documentOverviewScreen.sendToHub.button'), t('documentOverviewScreen.sendToHub.success'));
    } catch (error) {
      showErrorResponseMessage(ErrorMessageKey.PUBLISH_TO_HUB, error);
    }
  };
  const remove = async ({ resourceId = '' }: Document) => {
    MatomoTracker.trackEvent(AnalyticsCategories.DOCUMENT, AnalyticsActions.DELETE_DOCUMENT);
    try {
      await DocumentAPI.delete(patientResourceId, resourceId);
    } catch (error) {
      showErrorResponseMessage(ErrorMessageKey.DELETE_DOCUMENT, error);
    }
    // Also after a failure: the document may be gone already.
    if (visit) {
      void dispatch(findVisitById({ visitResourceId: visit.resourceId }));
    }
    if (navigation.isFocused()) {
      refresh();
    }
  };

  const askToPublish = (document: Document) =>
    doWhenOnline(() =>
      showConfirmAlert({
        title: t('documentOverviewScreen.sendToHub.title'),
        message: t('documentOverviewScreen.sendToHub.message'),
        confirmButtonMessage: t('documentOverviewScreen.sendToHub.confirmButton'),
        onConfirm: () => void whileSaving(() => publish(document)),
      }),
    );
  const askToDelete = (document: Document) =>
    doWhenOnline(() =>
      showDestructiveAlert({
        title: t('documentOverviewScreen.deleteDocument.title'),
        message: t('documentOverviewScreen.deleteDocument.message'),
        confirmButtonMessage: t('documentOverviewScreen.deleteDocument.confirmButton'),
        onConfirm: () => void whileSaving(() => remove(document)),
      }),
    );

  return (
    <PatientPage patientResourceId={patientResourceId} title={t('documentOverviewScreen.title')}>
      <DocumentOverview
        data={documents}
        loading={loadingPage === 1}
        loadingNextPage={loadingPage !== undefined && loadingPage > 1}
        hasFailed={hasFailed}
        canLoadMoreData={canLoadMore}
        onLoadMore={loadMore}
        onRefresh={refresh}
        onPublishToHub={askToPublish}
        onDelete={askToDelete}
      />
    </PatientPage>
  );
};

/** The documents of a patient. The key resets the state for another patient. */
export const DocumentOverviewContainer = (props: Props) => (
  <Documents key={props.route.params.patientResourceId} {...props} />
);
