/*
 * Shows the floating button closed with a menu, opened by the active property in two directions,
 * and disabled without actions. The three menus share the same actions, each of which reports its
 * own title in a message.
 */
import { StyleSheet } from 'react-native';

import { showInfoMessage } from '#/foundation/feedback/messages';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { FloatingActionButton } from '#/ui/components/FloatingActionButton';
import { Sample } from '#/ui/gallery/Sample';

/**
 * Builds one menu entry; the title is used twice, so pressing "Notitie" shows a message with the
 * text "Notitie".
 */
const choose = (title: string, icon: IconType) => ({ title, icon, onPress: () => showInfoMessage('Chosen', title) });

const actions = [
  choose('Notitie', IconType.NOTE),
  choose('Contactpersoon', IconType.PERSON),
  choose('Nieuw bezoek', IconType.CALENDAR),
];

export const FloatingActionButtonSamples = () => (
  <>
    <Sample label="with a menu" style={styles.screen}>
      <FloatingActionButton testID="gallery.fab" actions={actions} buttonColor={Colors.blue500} />
    </Sample>
    <Sample label="opened by its owner" style={styles.screen}>
      <FloatingActionButton active actions={actions} />
    </Sample>
    <Sample label="opened downwards on the left" style={styles.screen}>
      <FloatingActionButton active actions={actions} position="left" verticalOrientation="down" />
    </Sample>
    <Sample label="disabled" style={styles.lowScreen}>
      <FloatingActionButton disabled />
    </Sample>
  </>
);

/**
 * Fixed heights reserve room for the opened menus; the disabled button has none and takes less.
 */
const styles = StyleSheet.create({ screen: { height: 320 }, lowScreen: { height: 120 } });
