import { useTranslation } from 'react-i18next';
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';

/** An `ActivityIndicator` with a label for screen readers. */
export const BusyIndicator = (props: ActivityIndicatorProps) => (
  <ActivityIndicator aria-label={useTranslation().t('loading')} color={useColors().primary} {...props} />
);
