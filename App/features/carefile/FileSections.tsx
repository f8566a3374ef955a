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
  /** Each with a key. */
  rows: ReactElement[];
  /** Stands under the header when there are no rows. */
  placeholder?: ReactElement;
}

interface PlaceholderProps {
  /** Where the rows come from. */
  source: Pick<FocusedLoad<unknown>, 'status' | 'reload'>;
  /** What the nurse reads when there are none; only the server can say so. */
  label: string;
  testID?: string;
}

/** Tells why a section has no rows. */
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

/** A file of a patient in sections, whose headers stay in sight. */
export const FileSections = ({ sections, contentStyle }: Props) => {
  const { container } = useStyles();
  const { background } = useColors();
  return (
    <SectionList
      sections={sections.map(section => ({ ...section, key: section.name, data: section.rows }))}
      keyExtractor={(row, index) => row.key ?? String(index)}
      stickySectionHeadersEnabled
      // Rows that can't be pressed are still read: the keyboard has to scroll them.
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

// Tells the header of a closed section from the next one.
const styles = StyleSheet.create({ header: { borderTopWidth: 1 } });
