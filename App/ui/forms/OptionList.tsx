import { useTranslation } from 'react-i18next';
import type { ImageSourcePropType, StyleProp, TextStyle } from 'react-native';

import { getErrorMessage, getErrorTitle } from '#/foundation/feedback/getErrorMessage';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { Message } from '#/ui/components/Message';
import { RecyclingList } from '#/ui/components/RecyclingList';
import { useKeyboardHeight } from '#/ui/components/useKeyboardHeight';
import { OptionItem, type OptionIcon } from './OptionItem';

interface OptionRow {
  /** A translation key, or a text when `translateItems` is false. */
  text: string;
  description?: string;
  icon?: OptionIcon;
  imageSource?: ImageSourcePropType;
  isSelected: boolean;
}

interface Props {
  rows: readonly OptionRow[];
  /** The number of rows above the separator. */
  priorityCount?: number;
  translateItems?: boolean;
  descriptionStyle?: StyleProp<TextStyle>;
  /** Called with the index, because two rows may have the same text. */
  onPress: (index: number) => void;
  isLoading?: boolean;
  hasFailed?: boolean;
  /** Shown when there are no rows. */
  emptyText?: string;
}

export const OptionList = ({
  rows,
  priorityCount = 0,
  translateItems,
  descriptionStyle,
  onPress,
  isLoading = false,
  hasFailed = false,
  emptyText,
}: Props) => {
  const { t } = useTranslation();
  const keyboardHeight = useKeyboardHeight();
  const list = (
    <RecyclingList
      // Other results begin at the top again, although the nurse had scrolled.
      key={rows.map(({ text }) => text).join()}
      data={rows}
      keyExtractor={(row, index) => `${index}_${row.text}`}
      contentContainerStyle={{ paddingBottom: LayoutConstants.KEYBOARD_INPUT_OFFSET + keyboardHeight }}
      renderItem={({ item: { text, ...row }, index }) => (
        <OptionItem
          {...row}
          item={text}
          index={index}
          translateItem={translateItems}
          descriptionStyle={descriptionStyle}
          showDivider
          showSeparator={index === priorityCount - 1}
          onPress={() => onPress(index)}
        />
      )}
    />
  );
  const empty = !hasFailed && (
    <ListEmptyComponent icon={IconType.SEARCH} loading={isLoading} label={emptyText ?? t('noResultsFound')} />
  );
  return (
    <>
      {hasFailed && <Message type="danger" icon={IconType.ALERT} text={`${getErrorTitle()}. ${getErrorMessage()}.`} />}
      {rows.length > 0 ? list : empty}
    </>
  );
};
