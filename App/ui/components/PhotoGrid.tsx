import { Image, StyleSheet, Text, View } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { Pressable } from './Pressable';

const { BORDER_RADIUS, ICON_SIZE, SPACING } = LayoutConstants;

export interface GridPhoto {
  id: string;
  /** Absent while it is being fetched: its square is there from the start. */
  uri?: string;
  /** Under the photo, such as its date. */
  caption: string;
  onPress?: () => void;
}

interface Props {
  photos: readonly GridPhoto[];
  /** Puts a tile for another photo first. */
  addLabel?: string;
  onAdd?: () => void;
  testID?: string;
}

/** Photos as equal squares, three on a line. */
export const PhotoGrid = ({ photos, addLabel, onAdd, testID = '' }: Props) => {
  const colors = useColors();
  return (
    <View testID={testID} style={styles.grid}>
      {onAdd && (
        <View style={styles.cell}>
          <Pressable
            role="button"
            testID={`${testID}_add`}
            onPress={onAdd}
            style={[styles.square, styles.add, { borderColor: colors.primary }]}
          >
            {mapToIcon(IconType.CAMERA, ICON_SIZE.REGULAR, colors.primary)}
            <Text style={[styles.caption, { color: colors.text }]}>{addLabel}</Text>
          </Pressable>
        </View>
      )}
      {photos.map(({ id, uri, caption, onPress }) => (
        <View key={id} style={styles.cell}>
          <Pressable
            role={onPress ? 'button' : 'img'}
            aria-label={caption}
            testID={`${testID}_${id}`}
            // Not `disabled`: that would fade a photo that is only there to be seen.
            onPress={onPress}
            focusable={Boolean(onPress)}
            style={[styles.square, { backgroundColor: colors.cardBackground }]}
          >
            {uri && <Image source={{ uri }} style={styles.photo} />}
          </Pressable>
          <Text aria-hidden style={[styles.caption, { color: colors.text }]}>
            {caption}
          </Text>
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', margin: -SPACING.XS },
  // Rounded down: on some phones the last of three exact thirds no longer fits on its line.
  cell: { width: '33.33%', padding: SPACING.XS, gap: SPACING.XS },
  square: { width: '100%', aspectRatio: 1, borderRadius: BORDER_RADIUS.M, overflow: 'hidden' },
  add: { alignItems: 'center', justifyContent: 'center', gap: SPACING.XS, borderWidth: 1, borderStyle: 'dashed' },
  photo: { width: '100%', height: '100%' },
  caption: { ...Typography.fontStyleSmall, textAlign: 'center' },
});
