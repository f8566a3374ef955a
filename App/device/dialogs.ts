import { Alert } from 'react-native';

import { onAppStateChange } from './appState';
import { answerDialog, getOpenDialog, subscribeToDialogs } from './dialogStore';

export { openDialog, closeDialogs } from './dialogStore';

let shownId: number | undefined;

/** Android shows one alert at a time. It can't close one: pressing what is still on the screen then does nothing. */
const showOpenDialog = (): void => {
  const dialog = getOpenDialog();
  if (dialog?.id === shownId) {
    return;
  }
  shownId = dialog?.id;
  if (dialog) {
    const { id, title, message, buttons } = dialog;
    const answers = buttons.map(button => ({ ...button, onPress: () => answerDialog(id, button) }));
    Alert.alert(title, message, answers, { cancelable: false });
  }
};

/** Not at once: what happens at the same moment may close the dialog, such as the lock when the nurse returns. */
const showSoon = (): void => void setTimeout(showOpenDialog, 0);

subscribeToDialogs(showSoon);
onAppStateChange(state => {
  if (state === 'active') {
    // An alert is lost when it opens in the background, and when Android makes the window anew.
    shownId = undefined;
    showSoon();
  }
});
