/*
 * Chooses between a spinner, a failure with a retry and an empty state. It is meant for when there
 * is no response to show, so a status other than "loading" or "failed" is taken to mean that there
 * are no questions.
 */
import { useTranslation } from 'react-i18next';

import type { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { IconType } from '#/foundation/theme/IconType';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { Spinner } from '#/ui/components/Spinner';
import type { FocusedLoad } from '#/ui/components/useFocusedLoad';

/**
 * Only the state of the load matters here, not what it loads, hence `unknown`.
 */
interface Props extends Pick<FocusedLoad<unknown>, 'status' | 'reload'> {
  loadErrorKey: ErrorMessageKey;
  spinnerTestID?: string;
}

/** Replaces the questions while they load, when loading failed, and when there are none. */
export const ResponsePlaceholder = ({ status, reload, loadErrorKey, spinnerTestID }: Props) => {
  const { t } = useTranslation();
  if (status === 'loading') {
    return <Spinner testID={spinnerTestID} />;
  }
  return status === 'failed' ? (
    <LoadFailed message={getErrorMessage(loadErrorKey)} onRetry={reload} />
  ) : (
    <ListEmptyComponent icon={IconType.TASK} label={t('questionnaireForm.listEmpty')} />
  );
};
