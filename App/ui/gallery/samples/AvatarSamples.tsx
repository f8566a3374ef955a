/*
 * Shows avatars in three groups: trigrams in every colour of `AvatarColor`, one photo in each
 * size, and the states around choosing and loading a photo.
 */
import { StyleSheet, View } from 'react-native';

import { AvatarColor, mapToColor } from '#/foundation/codes/AvatarColor';
import { Avatar } from '#/ui/components/Avatar';
import { Sample } from '#/ui/gallery/Sample';
import { samplePhoto } from './samplePhoto';

/**
 * `as const` keeps the literal names as types; without it `size` would be any string rather than
 * one of these five.
 */
const SIZES = ['big', 'regular', 'small', 'extraSmall', 'xxs'] as const;

/**
 * The colours are read from `AvatarColor`, so a colour added there appears here without a change.
 * The first two avatars of the last group get no `avatar`, which shows them without a photo.
 */
export const AvatarSamples = () => (
  <>
    <Sample label="trigram" style={styles.row}>
      {Object.values(AvatarColor).map(color => (
        <Avatar key={color} type="trigram" avatar="ANV" backgroundColor={mapToColor(color)} />
      ))}
    </Sample>
    <Sample label="photo" style={styles.row}>
      {SIZES.map(size => (
        <Avatar key={size} type="photo" avatar={samplePhoto} avatarSize={size} />
      ))}
    </Sample>
    <Sample label="without a photo, to be chosen, loading" style={styles.row}>
      <Avatar type="photo" iconSize={50} />
      <Avatar type="photo" canSelectPicture />
      <Avatar type="photo" avatar={samplePhoto} avatarSize="big" canSelectPicture />
      <View>
        <Avatar type="photo" avatar={samplePhoto} avatarSize="big" loading />
      </View>
    </Sample>
  </>
);

/**
 * Wrapping keeps avatars that don't fit on one line in view.
 */
const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 } });
