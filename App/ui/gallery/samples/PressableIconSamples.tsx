/*
 * Shows an icon that can be pressed, disabled, marked as unavailable offline, and set to trigger
 * the alert about discarding changes. All four get the same handler, so the message shows whether
 * a press came through.
 */
import { StyleSheet, View } from 'react-native';

import { showInfoMessage } from '#/foundation/feedback/messages';
import { IconType } from '#/foundation/theme/IconType';
import { PressableIcon } from '#/ui/components/PressableIcon';

const edit = () => showInfoMessage('Pressed', 'Pencil');

export const PressableIconSamples = () => (
  <View style={styles.row}>
    <PressableIcon icon={IconType.PENCIL} onPress={edit} />
    <PressableIcon icon={IconType.PENCIL} onPress={edit} disabled />
    <PressableIcon icon={IconType.PENCIL} onPress={edit} unavailableOffline />
    <PressableIcon icon={IconType.ARROW_LEFT} onPress={edit} shouldTriggerDiscardChangesAlert />
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 40, padding: 10 } });
