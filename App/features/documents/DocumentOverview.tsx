/*
 * Chooses what the document screen shows: a spinner, a failure message with a retry, an empty
 * state or the list of cards. It holds no state of its own; the parent supplies the pages and
 * flags and does the loading through two callbacks, one for the next page and one for a refresh.
 * The order of the checks matters, since several flags can be set at once.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import type { Document } from '#/foundation/records/Document';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { ArrayUtil } from '#/foundation/util/ArrayUtil';
import { Button } from '#/ui/components/Button';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { ListEnd } from '#/ui/components/ListEnd';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { RecyclingList } from '#/ui/components/RecyclingList';
import { Spinner } from '#/ui/components/Spinner';
import { TestIds } from '#/ui/testIds/TestIds';
import { DocumentDetails } from './DocumentDetails';

const { SPACING } = LayoutConstants;
const SMALL_SPINNER = 15;

interface Props {
  /** Undefined until the first page is loaded. */
  data?: Document[];
  /** Whether the first page is loading. */
  loading: boolean;
  /**
   * Separate from `loading`, which drives the full spinner and the pull-to-refresh indicator; this
   * one affects only the footer.
   */
  loadingNextPage: boolean;
  /** Whether the last request failed. */
  hasFailed: boolean;
  canLoadMoreData: boolean;
  /**
   * Called at the end of the list and by the footer's button. The list checks only `hasFailed`
   * before calling, so the receiver has to decide whether there is a page left to load.
   */
  onLoadMore: () => void;
  onRefresh: () => void;
  onPublishToHub: (document: Document) => void;
  onDelete: (document: Document) => void;
}

type FooterProps = Pick<Props, 'loadingNextPage' | 'hasFailed' | 'canLoadMoreData' | 'onLoadMore'>;

const Footer = ({ loadingNextPage, hasFailed, canLoadMoreData, onLoadMore }: FooterProps) => {
  const { t } = useTranslation();
  const ids = TestIds.documentOverview;
  // Checked first, so the end marker wins even if a page is loading or the last request failed.
  if (!canLoadMoreData) {
    return <ListEnd testID={ids.END_OF_LIST} label={t('documentOverviewScreen.endOfList')} />;
  }
  // Comes before the failure check: a retry shows the spinner in place of the button even while
  // `hasFailed` is still set.
  if (loadingNextPage) {
    return (
      <ListEnd>
        <Spinner testID={ids.SPINNER_BOTTOM} size={SMALL_SPINNER} />
      </ListEnd>
    );
  }
  return hasFailed ? <Button title={t('refresh')} actionType="secondary" onPress={onLoadMore} /> : null;
};

/** The cards of the documents. Scrolling down loads the next page. */
export const DocumentOverview = ({
  data,
  loading,
  loadingNextPage,
  hasFailed,
  canLoadMoreData,
  onLoadMore,
  onRefresh,
  onPublishToHub,
  onDelete,
}: Props) => {
  const { t } = useTranslation();
  const ids = TestIds.documentOverview;

  // Only when there is nothing to show yet. With documents present, a refresh keeps the list on
  // screen and shows its own indicator.
  if (ArrayUtil.isEmptyArrayOrUndefined(data) && loading) {
    return <Spinner testID={ids.SPINNER} />;
  }
  // Nothing is loading and no page ever arrived. An earlier page would keep `data` set, so a later
  // failure leaves the cards visible and appears in the footer instead.
  if (!data) {
    return <LoadFailed message={getErrorMessage(ErrorMessageKey.GET_DOCUMENTS)} onRetry={onRefresh} />;
  }
  // An empty array is a successful answer without documents, unlike undefined above.
  if (data.length === 0) {
    return (
      <ListEmptyComponent icon={IconType.FILE} testID={ids.EMPTY_LIST} label={t('documentOverviewScreen.listEmpty')} />
    );
  }
  return (
    <RecyclingList
      testID={ids.FLASHLIST}
      data={data}
      keyExtractor={({ resourceId, title }) => resourceId ?? title}
      renderItem={({ item, index }) => (
        <DocumentDetails
          testID={`${ids.ITEM}_${index}`}
          document={item}
          onPublishToHub={onPublishToHub}
          onDelete={onDelete}
        />
      )}
      ListFooterComponent={<Footer {...{ loadingNextPage, hasFailed, canLoadMoreData, onLoadMore }} />}
      onEndReachedThreshold={0.4}
      // After a failure, only the button in the footer tries again.
      onEndReached={() => !hasFailed && onLoadMore()}
      refreshing={loading}
      onRefresh={onRefresh}
      decelerationRate="fast"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.list}
    />
  );
};

const styles = StyleSheet.create({ list: { paddingTop: SPACING.S } });
