/*
 * Shows the person circle three times at the same size: pressable, pressable but marked as
 * unavailable offline, and without a press handler, where it is just a picture.
 */
import { StyleSheet, View } from 'react-native';

import { showInfoMessage } from '#/foundation/feedback/messages';
import { PersonIconCircle } from '#/ui/components/PersonIconCircle';

export const PersonIconCircleSamples = () => (
  <View style={styles.row}>
    <PersonIconCircle size={50} onPress={() => showInfoMessage('Pressed', 'Person')} />
    <PersonIconCircle size={50} onPress={() => showInfoMessage('Pressed', 'Person')} unavailableOffline />
    <PersonIconCircle size={50} />
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 20, paddingTop: 10 } });
