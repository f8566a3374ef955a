import equal from 'fast-deep-equal/es6';
import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View, type StyleProp, type TextStyle } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { isBlank, matches } from '#/foundation/util/TextUtil';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { ScreenHeader } from '#/ui/components/ScreenHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useLeave } from '#/ui/components/useLeave';
import type { ChoiceParams } from '#/core/navigation/pickerParameters';
import type { OptionIcon } from '#/ui/forms/OptionItem';
import { OptionList } from '#/ui/forms/OptionList';
import { SearchBar } from '#/ui/forms/SearchBar';
import { useLatestSearch } from '#/ui/forms/useLatestSearch';
import { useStyles } from '#/ui/styles/useStyles';
import {
  findChosenTexts,
  getChosenOptions,
  toggleOption,
  type IsSameOption,
  type OptionSelection,
} from './optionSelection';

const SEARCH_PAUSE = 500;

interface Props<Option> extends ChoiceParams<Option> {
  selection: OptionSelection<Option>;
  getText: (option: Option) => string;
  isSame?: IsSameOption<Option>;
  getDescription?: (option: Option) => string | undefined;
  getIcon?: (option: Option) => OptionIcon | undefined;
  translateItems?: boolean;
  descriptionStyle?: StyleProp<TextStyle>;
  /** Called with a single choice, after this screen has closed. */
  onChoose: (option: Option) => void;
  /** Called with several choices. Must close this screen. */
  onConfirm?: (options: Option[]) => void;
  /** Called with a typed text, or without one if it was cleared, after this screen has closed. */
  onFreeText: (text?: string) => void;
  /** Turns the typed text into an option. Shows an icon to choose it. */
  createOption?: (text: string) => Option;
}

/** A searchable list to choose from. */
export const ChoiceScreen = <Option,>({
  title,
  patientResourceId,
  list = [],
  load,
  priorityList = [],
  searchable = false,
  searchQuery = '',
  onSearch,
  canSelectMultiple = false,
  hasToSelect = true,
  selection: initialSelection,
  getText,
  isSame = equal,
  getDescription,
  getIcon,
  translateItems,
  descriptionStyle,
  onChoose,
  onConfirm,
  onFreeText,
  createOption,
}: Props<Option>) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { container } = useStyles();
  const leave = useLeave();
  const { options, isLoading, hasFailed, search } = useLatestSearch(list);
  const [storedSelection, setSelection] = useState(initialSelection);
  // A ref, so that typing doesn't re-render the whole list.
  const typedText = useRef(searchQuery);
  /** The whole list: choices from several searches keep its order. */
  const all = useRef(list);
  const [hasText, setHasText] = useState(!isBlank(searchQuery));
  // Before the first search, "no results" would be wrong.
  const [hasSearched, setHasSearched] = useState(!onSearch || !isBlank(searchQuery));

  // The former options would look like the results of the running search.
  const rows = [...priorityList, ...(isLoading ? [] : options)];
  const findChosen = (stored: OptionSelection<Option>) => findChosenTexts(stored, rows, getText);
  const selection = findChosen(storedSelection);
  const isChosen = (option: Option) => selection.options.some(chosen => isSame(chosen, option));

  const remember = (loaded: readonly Option[]) => (all.current = loaded);
  const find = (text?: string) =>
    void search(() => {
      if (!text) {
        return load ? load().then(remember) : list;
      }
      return onSearch ? onSearch(text) : list.filter(option => matches(getText(option), text));
    });
  const findAtOpening = useEffectEvent(() => {
    // The search bar itself searches for its initial text.
    if (list.length === 0 && !(searchable && searchQuery)) {
      find(searchQuery);
    }
  });
  useLayoutEffect(() => findAtOpening(), []);

  const choose = (option: Option) => {
    if (canSelectMultiple) {
      setSelection(present => toggleOption(findChosen(present), option, isSame, isChosen(option)));
    } else if (leave()) {
      // `leave` returns false for the second press of a double tap.
      onChoose(option);
    }
  };
  const goBack = () => {
    if (leave() && !hasToSelect && typedText.current !== searchQuery) {
      onFreeText(isBlank(typedText.current) ? undefined : typedText.current);
    }
  };

  return (
    <View style={container.container}>
      <ScreenHeader patientResourceId={patientResourceId} onBack={goBack} />
      {title && (
        <TitleWithActions
          headerText={title}
          rightIcon={IconType.CHECKMARK}
          rightAction={
            onConfirm && (() => onConfirm(getChosenOptions(selection, [...priorityList, ...all.current], isSame)))
          }
        />
      )}
      {searchable && (
        <SearchBar
          autoFocus
          initialValue={searchQuery}
          placeholder={t('searchPlaceholder')}
          debounceNumber={onSearch ? SEARCH_PAUSE : 0}
          onSearch={text => {
            setHasSearched(!onSearch || Boolean(text));
            find(text);
          }}
          onChangeText={text => {
            typedText.current = text;
            setHasText(!isBlank(text));
          }}
        >
          {createOption && (
            <PressableIcon
              icon={IconType.ADD}
              color={colors.primary}
              disabledColor={colors.secondaryText}
              disabled={!hasText}
              onPress={() => choose(createOption(typedText.current))}
            />
          )}
        </SearchBar>
      )}
      <OptionList
        rows={rows.map(option => ({
          text: getText(option),
          description: getDescription?.(option),
          icon: getIcon?.(option),
          isSelected: hasToSelect && isChosen(option),
        }))}
        priorityCount={priorityList.length}
        translateItems={translateItems}
        descriptionStyle={descriptionStyle}
        isLoading={isLoading}
        hasFailed={hasFailed}
        emptyText={hasSearched ? undefined : t('searchPatientScreen.instruction.line3')}
        onPress={index => choose(rows[index] as Option)}
      />
    </View>
  );
};
