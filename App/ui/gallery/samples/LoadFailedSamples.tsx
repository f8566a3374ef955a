/*
 * Shows the message for failed loading with its default text, with a text of its own, and inline.
 * All three share one retry handler, which only shows a message.
 */
import { StyleSheet } from 'react-native';

import { showInfoMessage } from '#/foundation/feedback/messages';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { Sample } from '#/ui/gallery/Sample';

const retry = () => showInfoMessage('Pressed', 'Loads again');

export const LoadFailedSamples = () => (
  <>
    <Sample label="failed" style={styles.screen}>
      <LoadFailed onRetry={retry} />
    </Sample>
    <Sample label="tells what failed" style={styles.screen}>
      <LoadFailed message="Allergieën ophalen mislukt. Probeer het later opnieuw." onRetry={retry} />
    </Sample>
    <Sample label="inline">
      <LoadFailed inline onRetry={retry} />
    </Sample>
  </>
);

/**
 * Gives the two full variants a height to fill; the inline one takes its own.
 */
const styles = StyleSheet.create({ screen: { height: 260 } });
