import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { useAppSelector } from '#/core/store/hooks';
import { selectCardInserted, selectReaderConnected } from '#/data/eid/eidSelectors';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import { IconType } from '#/foundation/theme/IconType';
import { TestIds } from '#/ui/testIds/TestIds';
import { PickerItem } from './PickerItem';

interface Props {
  /** Only called while a card is in the reader. */
  onPress: () => void;
}

/** A sheet option that takes the photo from the patient's eID card. */
export const EidPhoto = ({ onPress }: Props) => {
  const { t } = useTranslation();
  const isReaderConnected = useAppSelector(selectReaderConnected);
  const isCardInserted = useAppSelector(selectCardInserted);
  const handlePress = () => {
    MatomoTracker.trackEvent(AnalyticsCategories.EID, AnalyticsActions.EID_PHOTO);
    if (isReaderConnected && isCardInserted) {
      onPress();
    } else {
      showAlertWithButtons(
        t('errorMessages.noReaderOrCardPresent.title'),
        t('errorMessages.noReaderOrCardPresent.message'),
        [{ text: t('ok') }],
      );
    }
  };
  return (
    <PickerItem
      testID={TestIds.mediaPicker.EID_OPTION}
      icon={IconType.CARD_FULL}
      label={t('mediaPicker.eidPhoto')}
      onPress={handlePress}
    />
  );
};
