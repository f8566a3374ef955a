import { useTranslation } from 'react-i18next';
import { Text } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import type { TranslationKey } from '#/localisation/i18n';

/** Shown under a header of the patient's page when the section is empty. */
export const EmptySection = ({ text }: { text: TranslationKey }) => (
  <Text
    style={{
      ...Typography.fontStyleBase,
      color: useColors().secondaryText,
      textAlign: 'center',
      padding: LayoutConstants.SPACING.L,
    }}
  >
    {useTranslation().t(text)}
  </Text>
);
