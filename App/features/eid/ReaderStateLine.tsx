import { useTranslation } from 'react-i18next';
import { useAppSelector } from '#/core/store/hooks';
import { selectReaderState } from '#/data/eid/eidSelectors';
import { ReaderState } from '#/foundation/codes/ReaderState';
import { useColors } from '#/foundation/theme/useColors';
import { StatusLine } from '#/ui/components/StatusLine';
import { useBluetoothStatus } from './useBluetoothStatus';

const MISSING: readonly ReaderState[] = [ReaderState.NONE_CHOSEN, ReaderState.SEARCHING, ReaderState.LOST];

/** The state of the card reader, or that Bluetooth is off. */
export const ReaderStateLine = () => {
  const { t } = useTranslation();
  const { error, success } = useColors();
  const readerState = useAppSelector(selectReaderState);
  if (useBluetoothStatus().status === 'OFF') {
    return <StatusLine status={t('errorMessages.eidReaderErrors.bluetoothDisabled.title')} color={error} />;
  }
  return (
    <StatusLine status={t(`readerState.${readerState}`)} color={MISSING.includes(readerState) ? error : success} />
  );
};
