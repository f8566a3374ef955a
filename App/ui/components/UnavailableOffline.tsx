import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage, getErrorTitle } from '#/foundation/feedback/getErrorMessage';
import { IconType } from '#/foundation/theme/IconType';
import { ListEmptyComponent } from './ListEmptyComponent';

interface Props {
  /** What can't be done now, already translated. */
  message?: string;
}

/** Takes the place of what only the server has, while there is no connection. */
export const UnavailableOffline = ({
  message = `${getErrorTitle(ErrorMessageKey.OFFLINE)}. ${getErrorMessage(ErrorMessageKey.OFFLINE)}.`,
}: Props) => <ListEmptyComponent icon={IconType.OFFLINE} label={message} />;
