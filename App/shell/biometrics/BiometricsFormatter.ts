import { Biometry } from '#/device/biometrics.types';
import { i18n } from '#/localisation/i18n';

export const BiometricsFormatter = {
  /** The makers' own names stay as they are. */
  formatDisplayName: (biometry?: Biometry): string =>
    biometry === Biometry.BIOMETRICS ? i18n.t('biometrics.fingerprint') : (biometry ?? ''),
};
