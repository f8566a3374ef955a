import { useTranslation } from 'react-i18next';
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';

/** An `ActivityIndicator` with a label for screen readers. On Android, it doesn't know `aria-label`. */
export const BusyIndicator = (props: ActivityIndicatorProps) => (
  <ActivityIndicator accessibilityLabel={useTranslation().t('loading')} color={useColors().primary} {...props} />
);
