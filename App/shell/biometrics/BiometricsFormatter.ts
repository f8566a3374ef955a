import { Biometry } from '#/device/biometrics.types';
import { i18n } from '#/localisation/i18n';

export const BiometricsFormatter = {
  /** Brand names such as "FaceID" aren't translated. */
  formatDisplayName: (biometry?: Biometry): string =>
    biometry === Biometry.BIOMETRICS ? i18n.t('biometrics.fingerprint') : (biometry ?? ''),
};
