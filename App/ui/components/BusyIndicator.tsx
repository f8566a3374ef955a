import { useTranslation } from 'react-i18next';
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';

/** The turning sign of something under way, with a name for a screen reader. */
export const BusyIndicator = (props: ActivityIndicatorProps) => (
  <ActivityIndicator aria-label={useTranslation().t('loading')} color={useColors().primary} {...props} />
);
