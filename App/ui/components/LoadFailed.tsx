import { useTranslation } from 'react-i18next';

import { selectConnected } from '#/core/connection/connectionSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { ListEmptyComponent } from './ListEmptyComponent';

interface Props {
  /** What could not be loaded, already translated. */
  message?: string;
  onRetry: () => void;
}

/** Takes the place of what could not be loaded: never an empty list, which would claim that there is nothing. */
export const LoadFailed = ({ message, onRetry }: Props) => {
  const { t } = useTranslation();
  const { error } = useColors();
  // Without a connection nothing went wrong.
  const isOffline = useAppSelector(selectConnected) === false;
  return (
    <ListEmptyComponent
      icon={isOffline ? IconType.OFFLINE : IconType.ALERT}
      iconColor={isOffline ? undefined : error}
      label={message ?? t('loadFailed')}
      button={{ title: t('refresh'), onPress: onRetry }}
    />
  );
};
