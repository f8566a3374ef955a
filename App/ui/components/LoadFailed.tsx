import { useTranslation } from 'react-i18next';

import { Button } from './Button';
import { ListEmptyComponent } from './ListEmptyComponent';
import { ButtonBar } from '#/ui/forms/ButtonBar';

interface Props {
  message?: string;
  onRetry: () => void;
}

/** Stands in place of what could not be loaded. */
export const LoadFailed = ({ message, onRetry }: Props) => {
  const { t } = useTranslation();
  return (
    <>
      <ListEmptyComponent label={message ?? t('errorMessages.defaultError.message')} />
      <ButtonBar>
        <Button title={t('refresh')} styleType="flexible" containerStyle={{ flex: 1 }} onPress={onRetry} />
      </ButtonBar>
    </>
  );
};
