import { useTranslation } from 'react-i18next';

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
  return (
    <ListEmptyComponent
      icon={IconType.ALERT}
      iconColor={useColors().error}
      label={message ?? t('loadFailed')}
      button={{ title: t('refresh'), onPress: onRetry }}
    />
  );
};
