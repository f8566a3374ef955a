/*
 * Shows the gender icon for three gender values in a row, then the first one again at an explicit
 * size of 30 to compare it with the default.
 */
import { StyleSheet, View } from 'react-native';

import { GenderType } from '#/foundation/codes/GenderType';
import { Gender } from '#/ui/components/Gender';

export const GenderSamples = () => (
  <View style={styles.row}>
    <Gender gender={GenderType.MALE} />
    <Gender gender={GenderType.FEMALE} />
    <Gender gender={GenderType.OTHER} />
    <Gender gender={GenderType.MALE} size={30} />
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 20, paddingTop: 10 } });
