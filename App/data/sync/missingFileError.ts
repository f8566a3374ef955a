import type { TransportError } from '../../core/http/transportErrors';
import { i18n } from '../../localisation/i18n';

/** Shown beside the change whose photo or document the device has lost. */
export const missingFileError = (): TransportError => ({ message: i18n.t('syncScreen.fileMissing') });
