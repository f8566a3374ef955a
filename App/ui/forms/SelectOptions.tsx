/*
 * Covers the screen with a list from which one or more options, or a typed text, can be confirmed.
 * The options belong to the caller: typing in the search bar leads to `onSearch`, and the caller
 * answers with new `options`, `isLoading` and `hasFailed`. The marked options and the typed text
 * are kept here until they are confirmed, and `onBack` drops them. Nothing here closes the list,
 * so the caller must stop rendering it after a confirmation or `onBack`.
 */
import equal from 'fast-deep-equal/es6';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View, type ImageSourcePropType, type StyleProp, type TextStyle } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { toggleChoice } from '#/foundation/util/toggleChoice';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { Modal } from '#/ui/components/Modal';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useAfterRender } from '#/ui/components/useAfterRender';
import { useSafeArea } from '#/ui/components/useSafeArea';
import { useStatusBar } from '#/ui/components/useStatusBar';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { OptionList } from './OptionList';
import { SearchBar } from './SearchBar';

const { ICON_SIZE } = LayoutConstants;
/**
 * Milliseconds, in place of the search bar's default of 1000. Three letters typed 200 ms apart
 * cause one search, 500 ms after the third.
 */
const SEARCH_PAUSE = 500;

export interface SelectOptionsProps<Option> {
  label?: string;
  options: readonly Option[];
  /** The number of options above the separator. */
  priorityCount?: number;
  multiSelect?: boolean;
  /**
   * Only read when the list mounts. A later change doesn't alter the marked options.
   */
  initialSelected?: readonly Option[];
  initialSearchText?: string;
  subTextStyle?: StyleProp<TextStyle>;
  translateItems?: boolean;
  /**
   * Only has an effect together with `onSearch`, because the button that confirms the text sits
   * inside the search bar.
   */
  freeTextAllowed?: boolean;
  getDisplay: (option: Option) => string;
  getSubText?: (option: Option) => string | undefined;
  getImage?: (option: Option) => ImageSourcePropType | undefined;
  /**
   * Receives a list if `multiSelect` is set, which is empty when nothing is marked, and otherwise
   * a single option.
   */
  onConfirm: (choice: Option | Option[]) => void;
  /** Called with the text in the search bar, or without one if that is empty. */
  onConfirmFreeText: (text?: string) => void;
  onSearch?: (text?: string) => void;
  onBack: () => void;
  isLoading?: boolean;
  hasFailed?: boolean;
  testID?: string;
}

/** The full-screen list of a select field. */
export const SelectOptions = <Option,>({
  label,
  options,
  priorityCount,
  multiSelect = false,
  initialSelected = [],
  initialSearchText = '',
  subTextStyle,
  translateItems = true,
  freeTextAllowed = false,
  getDisplay,
  getSubText,
  getImage,
  onConfirm,
  onConfirmFreeText,
  onSearch,
  onBack,
  isLoading,
  hasFailed,
  testID,
}: SelectOptionsProps<Option>) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { container } = useStyles();
  const { top, right, bottom, left } = useSafeArea();
  const { backgroundColor } = useStatusBar();
  // Kept apart from `options`, so that marked options survive a search whose results don't contain
  // them. They are still confirmed then.
  const [selection, setSelection] = useState(initialSelected);
  // Starts with the same text as the search bar, which reports changes but not its initial value.
  const [typedText, setTypedText] = useState(initialSearchText);
  // Compares by content, because a new search may return equal options as new objects.
  const isSelected = (option: Option) => selection.some(chosen => equal(chosen, option));
  // Needs no minimum length, unlike a search: "ab" can be confirmed, although the search bar only
  // searches from three characters. Marked options are not passed along.
  const confirmText = useAfterRender(() => onConfirmFreeText(typedText || undefined));

  const handlePress = (option: Option) => {
    const wasSelected = isSelected(option);
    // In a single choice, pressing the marked option only removes its mark. Nothing is confirmed,
    // so going back afterwards leaves the caller's value as it was.
    if (wasSelected || multiSelect) {
      setSelection(present => toggleChoice(present, option, wasSelected, equal));
    } else {
      // A single choice needs no checkmark: the press itself confirms it, and `selection` stays as
      // it is.
      onConfirm(option);
    }
  };

  // A row reports only its index, which `handlePress` looks up in `options`. The rows must
  // therefore keep the order of `options`, without filtering or sorting. The empty list during a
  // text search is no exception, as it has no row to press.
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onBack}
      aria-label={label}
      testID={testID}
    >
      <View style={[styles.screen, { paddingTop: top, paddingLeft: left, paddingRight: right, backgroundColor }]}>
        <View style={[container.container, { paddingBottom: bottom }]}>
          <LogoHeader canGoBack onBack={onBack} />
          {multiSelect && (
            <TitleWithActions
              headerText={label}
              rightIcon={IconType.CHECKMARK}
              rightAction={() => onConfirm([...selection])}
            />
          )}
          {onSearch && (
            <SearchBar
              autoFocus
              initialValue={initialSearchText}
              debounceNumber={SEARCH_PAUSE}
              placeholder={t('searchPlaceholder')}
              onSearch={onSearch}
              onChangeText={setTypedText}
            >
              {freeTextAllowed && (
                <PressableIcon
                  testID={TestIds.titleWithActions.RIGHT_ICON}
                  icon={IconType.CHECKMARK}
                  size={ICON_SIZE.SMALL}
                  color={colors.primary}
                  onPress={confirmText}
                />
              )}
            </SearchBar>
          )}
          <OptionList
            // While a text is being searched, the former options would look like its results.
            rows={(isLoading && typedText ? [] : options).map(option => ({
              text: getDisplay(option),
              description: getSubText?.(option),
              imageSource: getImage?.(option),
              isSelected: isSelected(option),
            }))}
            priorityCount={priorityCount}
            translateItems={translateItems}
            descriptionStyle={subTextStyle}
            isLoading={isLoading}
            hasFailed={hasFailed}
            onPress={index => handlePress(options[index] as Option)}
          />
        </View>
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
});
