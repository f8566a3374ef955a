import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { useAppSelector } from '#/core/store/hooks';
import { selectCardInserted } from '#/data/eid/eidSelectors';
import { EidReaderModule } from '#/device/cardReader';
import type { CardContent } from '#/device/cardReader.types';
import { EidError } from '#/foundation/codes/EidError';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { Modal } from '#/ui/components/Modal';
import { TestIds } from '#/ui/testIds/TestIds';
import { LoadingIndicatorModalContent } from '#/features/eid/LoadingIndicatorModalContent';

interface Options {
  /** Whether an inserted card is read automatically. */
  isAwaited: boolean;
  onRead: (card: CardContent) => void;
}

/** Reads a card for the calling screen only, without the app's general handling of inserted cards. */
export function useLocalEidReader({ isAwaited, onRead }: Options) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const cardInserted = useAppSelector(selectCardInserted);
  const [reading, setReading] = useState(false);
  /** Identifies the current reading: the result of a cancelled one is ignored. */
  const currentReading = useRef<object>(undefined);

  const end = () => {
    currentReading.current = undefined;
    setReading(false);
  };
  const cancel = () => {
    EidReaderModule.cancelReadCard();
    end();
  };

  const readEidCard = async () => {
    if (!cardInserted) {
      showErrorMessage({ errorKey: `${ErrorMessageKey.EID_ERRORS}.${EidError.CARD_NOT_FOUND}` });
      return;
    }
    if (currentReading.current) {
      console.info('[useLocalEidReader] Reading already in progress');
      return;
    }
    MatomoTracker.trackEvent(AnalyticsCategories.EID, AnalyticsActions.READ_EID);
    const thisReading = {};
    currentReading.current = thisReading;
    setReading(true);
    const card = await EidReaderModule.readCard().catch((failure: unknown) => {
      console.log('[useLocalEidReader] Reading failed', failure instanceof Error ? failure.message : '');
    });
    if (currentReading.current !== thisReading) {
      return;
    }
    end();
    if (card) {
      onRead(card);
    }
  };

  const readAwaited = useEffectEvent(() => {
    // Behind another tab or the lock, the card is the next patient's.
    if (isAwaited && navigation.isFocused()) {
      void readEidCard();
    }
  });
  useEffect(() => {
    if (cardInserted) {
      readAwaited();
    }
  }, [cardInserted]);
  useEffect(
    () => () => {
      if (currentReading.current) {
        currentReading.current = undefined;
        EidReaderModule.cancelReadCard();
      }
    },
    [],
  );

  const renderLoading = () => (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      visible={reading}
      aria-label={t('readerState.READING')}
      onRequestClose={cancel}
    >
      <LoadingIndicatorModalContent testID={TestIds.eid.LOADING_MODAL} onCancel={cancel} />
    </Modal>
  );
  return { cardInserted, reading, readEidCard, renderLoading };
}
