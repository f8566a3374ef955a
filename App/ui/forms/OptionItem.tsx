import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Image,
  StyleSheet,
  Text,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import type { TranslationKey } from '#/localisation/i18n';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from '#/ui/components/Pressable';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

const { ICON_SIZE, SPACING } = LayoutConstants;

export interface OptionIcon {
  icon: IconType;
  color?: string;
}

interface Props {
  /** The text: a translation key unless `translateItem` is false. */
  item: string;
  index: number;
  onPress: (item: string) => void;
  isSelected?: boolean;
  translateItem?: boolean;
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  icon?: OptionIcon;
  imageSource?: ImageSourcePropType;
  showDivider?: boolean;
  /** Shows a thick line below the last priority option. */
  showSeparator?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Shown below the row. */
  children?: ReactNode;
}

export const OptionItem = ({
  item,
  index,
  onPress,
  isSelected = false,
  translateItem = true,
  description,
  descriptionStyle,
  icon,
  imageSource,
  showDivider = false,
  showSeparator = false,
  style,
  children,
}: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { text } = useStyles();
  const ids = TestIds.optionItem;

  return (
    <View
      style={[
        isSelected && { backgroundColor: colors.selectedBackground },
        showDivider && { borderBottomWidth: 1, borderBottomColor: colors.sectionHeaderBackground },
        showSeparator && { borderBottomWidth: 3, borderBottomColor: colors.separator },
        style,
      ]}
    >
      <Pressable
        testID={`${ids.OPTION_ITEM}${index}`}
        role="checkbox"
        aria-checked={isSelected}
        onPress={() => onPress(item)}
        style={styles.row}
      >
        {icon && mapToIcon(icon.icon, ICON_SIZE.XS, isSelected ? colors.selectedText : icon.color)}
        <View style={styles.texts}>
          <View style={styles.line}>
            <Text testID={`${ids.TEXT}${index}`} style={[text.value, styles.text]}>
              {translateItem ? t(item as TranslationKey).trimStart() : item}
            </Text>
            {imageSource && <Image testID={ids.IMAGE} source={imageSource} style={styles.image} />}
          </View>
          {description && (
            <Text
              testID={`${ids.DESCRIPTION}${index}`}
              style={[
                Typography.fontStyleBase,
                { color: colors.selectedSecondaryText },
                !isSelected && descriptionStyle,
              ]}
            >
              {description}
            </Text>
          )}
        </View>
        <View style={styles.mark}>
          {isSelected && mapToIcon(IconType.CHECKMARK, ICON_SIZE.SMALL, colors.selectedText)}
        </View>
      </Pressable>
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.S,
    paddingHorizontal: SPACING.M,
    paddingVertical: SPACING.S,
  },
  texts: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: SPACING.S },
  text: { flex: 1 },
  image: { width: 50, height: 50 },
  mark: { width: ICON_SIZE.SMALL, height: ICON_SIZE.SMALL },
});
