/*
 * Shows one card reader as a picture that can be pressed; its value is only given to screen
 * readers, as the label.
 */
import { Image, StyleSheet } from 'react-native';
import { EidReader } from '#/foundation/codes/EidReader';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Pressable } from '#/ui/components/Pressable';
import { Images } from '#/ui/images/Images';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  type: EidReader;
  onPress: () => void;
}

/**
 * The pictures are filed under the enum's member names, while the prop holds a member's value, so
 * the name is looked up first. A value without a member gives `undefined`, and the image then has
 * no source.
 */
const findPicture = (type: EidReader) => {
  const names = Object.keys(EidReader) as (keyof typeof EidReader)[];
  const name = names.find(each => EidReader[each] === type);
  return name && Images.eid_reader[name];
};

/** A nurse knows her reader by its looks, not by its name. */
export const ReaderSelectionItem = ({ type, onPress }: Props) => (
  <Pressable role="button" aria-label={type} onPress={onPress} style={styles.item}>
    <Image testID={TestIds.optionItem.IMAGE} source={findPicture(type)} resizeMode="contain" style={styles.picture} />
  </Pressable>
);

const styles = StyleSheet.create({
  item: { alignItems: 'center', padding: LayoutConstants.SPACING.S },
  picture: { width: '100%', height: LayoutConstants.VIEW_HEIGHT / 4 },
});
