/*
 * Shows the journal as one list in which year headers and entry cards alternate as separate rows.
 * The parent owns the data and does the loading; this component only decides what to show and when
 * to ask for more. Without rows, it chooses between an empty text, a failure and a spinner. With
 * rows, the footer tells whether the journal has ended, is loading or was interrupted, and an
 * interruption stops the loading by scrolling until the user retries.
 */
import { useTranslation } from 'react-i18next';

import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { JOURNAL_END_DATE } from '#/foundation/records/JournalEntry';
import { IconType } from '#/foundation/theme/IconType';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { JournalUtil } from '#/foundation/util/JournalUtil';
import { Button } from '#/ui/components/Button';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { ListEnd } from '#/ui/components/ListEnd';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { RecyclingList } from '#/ui/components/RecyclingList';
import { Spinner } from '#/ui/components/Spinner';
import { TestIds } from '#/ui/testIds/TestIds';
import { JournalEntryCard } from './JournalEntryCard';
import { JOURNAL_LIST_ITEM_TYPE, type JournalListItem } from './JournalListItem';
import { JournalYearHeader } from './JournalYearHeader';

const SMALL_SPINNER = 15;

interface Props {
  patientId: string;
  loading: boolean;
  loadingNextPage: boolean;
  /** Whether the next page failed to load, or can't be loaded now. */
  isInterrupted: boolean;
  /**
   * Where the next page of older entries would start. When it equals JOURNAL_END_DATE, the whole
   * journal has been read.
   */
  nextStartDate: string;
  data: JournalListItem[];
  /**
   * Can be called again while a page is loading, since only an interruption holds it back here.
   * The parent has to cope with repeated calls.
   */
  onLoadMore: () => void;
  onRetry: () => void;
}

type FooterProps = Pick<Props, 'loadingNextPage' | 'isInterrupted' | 'nextStartDate' | 'onRetry'>;

const Footer = ({ loadingNextPage, isInterrupted, nextStartDate, onRetry }: FooterProps) => {
  const { t } = useTranslation();
  // Tested first, because the more general check below would otherwise show a date for a journal
  // that was read to its end.
  if (nextStartDate === JOURNAL_END_DATE) {
    return <ListEnd label={t('journalOverviewScreen.endOfJournal')} />;
  }
  // There may be older entries, but they can't be loaded, so the label names the date that the
  // list reaches back to.
  if (!JournalUtil.canLoadMoreData(nextStartDate)) {
    const until = DateFormatter.formatToStandardDate(nextStartDate);
    return <ListEnd label={`${t('journalOverviewScreen.endOfJournalUntil')} ${until}`} />;
  }
  if (loadingNextPage) {
    return (
      <ListEnd>
        <Spinner testID={TestIds.journal.LIST_END_SPINNER} size={SMALL_SPINNER} />
      </ListEnd>
    );
  }
  // With neither loading nor an interruption the footer is empty, and scrolling further asks for
  // the next page.
  return isInterrupted ? (
    <Button title={t('refresh')} actionType="secondary" unavailableOffline onPress={onRetry} />
  ) : null;
};

/** The journal's entries by year. Scrolling down loads older ones. */
export const JournalOverview = ({
  patientId,
  loading,
  loadingNextPage,
  isInterrupted,
  nextStartDate,
  data,
  onLoadMore,
  onRetry,
}: Props) => {
  const { t } = useTranslation();
  const ids = TestIds.journal;

  // The empty text requires that nothing is loading, nothing failed and no older page can be asked
  // for.
  if (data.length === 0) {
    // An earlier answer without entries may be outdated.
    if (!loadingNextPage && !isInterrupted && !JournalUtil.canLoadMoreData(nextStartDate)) {
      return (
        <ListEmptyComponent
          icon={IconType.CLOCK_REWIND}
          testID={ids.EMPTY_LIST}
          label={t('journalOverviewScreen.listEmpty')}
        />
      );
    }
    // A retry in progress replaces the failure with the spinner. The spinner also stands while
    // older pages remain to be read: the list isn't on screen then and can't call onLoadMore, so
    // the parent has to go on loading by itself.
    return isInterrupted && !loading && !loadingNextPage ? (
      <LoadFailed message={getErrorMessage(ErrorMessageKey.GET_JOURNAL)} onRetry={onRetry} />
    ) : (
      <Spinner testID={ids.SPINNER} />
    );
  }
  // Headers and cards differ in layout, so the item type lets the list recycle a row only for
  // another of its kind.
  return (
    <RecyclingList
      testID={ids.FLASHLIST}
      data={data}
      keyExtractor={({ key }) => key}
      getItemType={({ type }) => type}
      renderItem={({ item }) =>
        item.type === JOURNAL_LIST_ITEM_TYPE.HEADER ? (
          <JournalYearHeader year={item.year} />
        ) : (
          <JournalEntryCard journalEntry={item.data} patientId={patientId} />
        )
      }
      ListFooterComponent={<Footer {...{ loadingNextPage, isInterrupted, nextStartDate, onRetry }} />}
      onEndReachedThreshold={0.4}
      // After a failure, only the button in the footer tries again.
      onEndReached={() => !isInterrupted && onLoadMore()}
      showsVerticalScrollIndicator={false}
      // Lets the keyboard scroll the list even if nothing in it can be pressed.
      tabIndex={0}
    />
  );
};
