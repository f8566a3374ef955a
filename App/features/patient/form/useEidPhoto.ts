import { useEffect, useState } from 'react';
import { useFormContext } from 'react-hook-form';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { ErrorReportLogger } from '#/core/analytics/ErrorReportLogger';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { selectEidReader } from '#/core/config/configSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { selectCardInserted } from '#/data/eid/eidSelectors';
import { EidReaderModule } from '#/device/cardReader';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage } from '#/foundation/feedback/messages';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';

const NO_MATCHING_SSIN = 'NO_MATCHING_SSIN';

/** Reads the photo from the card in the reader, if it is the card of the patient in the surrounding form. */
export function useEidPhoto(onPhoto: (photo: string) => void, onReading: (isReading: boolean) => void) {
  const { getValues } = useFormContext<{ ssin?: string }>();
  const eidReaderType = useAppSelector(selectEidReader);
  const isCardInserted = useAppSelector(selectCardInserted);
  const [isReading, setIsReading] = useState(false);
  // The card was removed while reading.
  if (isReading && !isCardInserted) {
    setIsReading(false);
  }
  useEffect(() => onReading(isReading), [onReading, isReading]);

  const readPhoto = async () => {
    setIsReading(true);
    try {
      const { picture, ssin } = await EidReaderModule.readPicture();
      const expected = getValues('ssin');
      if (expected && expected !== ssin) {
        throw new Error(NO_MATCHING_SSIN);
      }
      if (picture) {
        MatomoTracker.trackEvent(AnalyticsCategories.EID, AnalyticsActions.SUCCESS_READING_EID_PHOTO);
        onPhoto(LayoutConstants.BASE64_PREFIX + picture);
      }
    } catch (failure) {
      const isOther = failure instanceof Error && failure.message === NO_MATCHING_SSIN;
      MatomoTracker.trackEvent(AnalyticsCategories.EID, AnalyticsActions.ERROR_READING_EID_PHOTO, String(failure));
      ErrorReportLogger.logError(
        AnalyticsActions.ERROR_READING_EID_PHOTO,
        String(failure),
        eidReaderType && { eidReaderType },
      );
      showErrorMessage({ errorKey: isOther ? ErrorMessageKey.FALSE_EID : ErrorMessageKey.EID_PICTURE_ERROR });
    } finally {
      setIsReading(false);
    }
  };
  return { isReading, readPhoto };
}
