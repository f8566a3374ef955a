import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import type { Visit } from '#/foundation/records/Visit';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { mapToIcon } from '#/ui/icons/mapToIcon';

interface Props {
  visit: Pick<Visit, 'identityValidation' | 'date'>;
  size?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** How the patient's identity was checked on this visit. */
export const IdentityValidationIcon = ({ visit: { identityValidation, date }, size, style, testID }: Props) => {
  const { t } = useTranslation();
  const icon = useMemo(
    () =>
      mapToIcon(
        IdentityValidationUtil.getIconForIdentityValidation(identityValidation),
        size,
        IdentityValidationUtil.getIconColorForIdentityValidation(identityValidation, date),
      ),
    [identityValidation, date, size],
  );
  return (
    <View
      role="img"
      aria-label={t(IdentityValidationUtil.getIdentityValidationTypeTranslationKey(identityValidation))}
      testID={testID}
      style={style}
    >
      {icon}
    </View>
  );
};
