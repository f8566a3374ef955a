/*
 * Shows a floating button in a box 110 points high that pushes its content to the bottom, with a
 * `FloatingButtonSpace` above the button. A press opens an info message.
 */
import { StyleSheet, View } from 'react-native';

import { showInfoMessage } from '#/foundation/feedback/messages';
import { IconType } from '#/foundation/theme/IconType';
import { FloatingButtonSpace } from '#/ui/components/FloatingButtonSpace';
import { SingleActionFAB } from '#/ui/components/SingleActionFAB';

export const SingleActionFABSamples = () => (
  <View style={styles.screen}>
    <FloatingButtonSpace />
    <SingleActionFAB icon={IconType.HANDOVER} onPress={() => showInfoMessage('Pressed', 'Handover')} />
  </View>
);

const styles = StyleSheet.create({ screen: { height: 110, justifyContent: 'flex-end' } });
