import { useTranslation } from 'react-i18next';
import { Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { GenderType } from '#/foundation/codes/GenderType';
import { useColors } from '#/foundation/theme/useColors';
import { Icons } from '#/ui/icons/Icons';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  gender?: string;
  size?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

const DEFAULT_SIZE = 15;

const SIGNS = {
  [GenderType.MALE]: { Sign: Icons.Male, name: 'iconName.male' },
  [GenderType.FEMALE]: { Sign: Icons.Female, name: 'iconName.female' },
} as const;

const hasSign = (gender?: string): gender is keyof typeof SIGNS => gender !== undefined && gender in SIGNS;

export const Gender = ({ gender, size = DEFAULT_SIZE, color: givenColor, style }: Props) => {
  const { t } = useTranslation();
  const { text } = useStyles();
  const { secondaryText } = useColors();
  const color = givenColor ?? secondaryText;

  if (!hasSign(gender)) {
    return (
      <View style={style}>
        <Text testID={TestIds.minimizedPatientInformation.UNKNOWN_GENDER} style={[text.regular, { color }]}>
          ?
        </Text>
      </View>
    );
  }
  const { Sign, name } = SIGNS[gender];
  return (
    <View collapsable={false} role="img" aria-label={t(name)} style={style}>
      <Sign width={size} height={size} color={color} />
    </View>
  );
};
