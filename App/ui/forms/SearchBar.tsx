import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { withoutNeedlessBlanks } from '#/foundation/util/TextUtil';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { TextInputField } from './TextInputField';

interface Props {
  /** Called after a pause in typing, without a text if it is too short to search for. Omits needless blanks. */
  onSearch: (text?: string) => void;
  /** Called at every change. */
  onChangeText?: (text: string) => void;
  placeholder?: string;
  autoFocus?: boolean;
  /** Milliseconds without a change before a search. */
  debounceNumber?: number;
  initialValue?: string;
  /** Shown right of the text. */
  children?: ReactNode;
}

const { SPACING } = LayoutConstants;
const MIN_SEARCH_LENGTH = 3;
const toQuery = (text: string) => {
  const query = withoutNeedlessBlanks(text);
  return query.length >= MIN_SEARCH_LENGTH ? query : undefined;
};

export const SearchBar = ({
  onSearch,
  onChangeText,
  placeholder,
  autoFocus,
  debounceNumber = 1000,
  initialValue = '',
  children,
}: Props) => {
  const { container, searchBar } = useStyles();
  const [text, setText] = useState(initialValue);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const search = useEffectEvent(onSearch);

  useEffect(() => {
    if (initialValue) {
      search(toQuery(initialValue));
    }
    return () => clearTimeout(timer.current);
    // Only searches for the initial value, when the component mounts.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);

  const searchAfter = (pause: number, searched: string) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => onSearch(toQuery(searched)), pause);
  };
  const change = (changed: string) => {
    setText(changed);
    onChangeText?.(changed);
    searchAfter(debounceNumber, changed);
  };

  return (
    <View testID={TestIds.searchBar.CONTAINER} style={searchBar.container}>
      <View style={[container.column, styles.content]}>
        <TextInputField
          testID={TestIds.searchBar.INPUT}
          role="searchbox"
          aria-label={placeholder}
          returnKeyType="search"
          icon={IconType.SEARCH}
          clearable
          value={text}
          onChangeText={change}
          // The search key on the keyboard.
          onSubmitEditing={() => searchAfter(0, text)}
          placeholder={placeholder}
          autoFocus={autoFocus}
          style={styles.field}
        />
        {children}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center', gap: SPACING.M, padding: SPACING.S },
  field: { flex: 1, borderWidth: 0, padding: 2 },
});
