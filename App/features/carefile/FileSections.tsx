import type { ReactElement } from 'react';
import { SectionList, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { useColors } from '#/foundation/theme/useColors';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { LoadFailed } from '#/ui/components/LoadFailed';
import type { FocusedLoad } from '#/ui/components/useFocusedLoad';
import { useStyles } from '#/ui/styles/useStyles';

export interface FileSection {
  name: string;
  header: ReactElement;
  /** Each needs a `key`. */
  rows: ReactElement[];
  /** Shown under the header when there are no rows. */
  placeholder?: ReactElement;
}

interface PlaceholderProps {
  source: Pick<FocusedLoad<unknown>, 'status' | 'reload'>;
  /** Shown when the server answers that there are none. */
  label: string;
  testID?: string;
}

/** Shown in a section without rows: it is loading, has failed or is empty. */
export const SectionPlaceholder = ({ source: { status, reload }, label, testID }: PlaceholderProps) => {
  const { listEmpty } = useStyles().container;
  return status === 'failed' ? (
    <LoadFailed inline onRetry={reload} />
  ) : (
    <ListEmptyComponent testID={testID} loading={status === 'loading'} label={label} containerStyle={listEmpty} />
  );
};

interface Props {
  sections: FileSection[];
  contentStyle?: StyleProp<ViewStyle>;
}

/** A patient's file in sections with sticky headers. */
export const FileSections = ({ sections, contentStyle }: Props) => {
  const { container } = useStyles();
  const { background } = useColors();
  return (
    <SectionList
      sections={sections.map(section => ({ ...section, key: section.name, data: section.rows }))}
      keyExtractor={(row, index) => row.key ?? String(index)}
      stickySectionHeadersEnabled
      // Lets the keyboard scroll the list even if no row can be pressed.
      tabIndex={0}
      initialNumToRender={15}
      contentContainerStyle={[container.column, contentStyle]}
      renderSectionHeader={({ section }) => (
        <View style={[styles.header, { backgroundColor: background, borderTopColor: background }]}>
          {section.header}
        </View>
      )}
      renderItem={({ item }) => item}
      renderSectionFooter={({ section }) => (section.rows.length === 0 ? (section.placeholder ?? null) : null)}
    />
  );
};

// Separates the headers of collapsed sections.
const styles = StyleSheet.create({ header: { borderTopWidth: 1 } });
