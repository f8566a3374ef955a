/*
 * Shows how data that is already present is displayed while it is loaded again, and after that has
 * failed. Both samples keep the same content and differ only in the flag they add to the source.
 */
import { StyleSheet } from 'react-native';

import { showInfoMessage } from '#/foundation/feedback/messages';
import { CardItem } from '#/ui/components/CardItem';
import { ReloadedData } from '#/ui/components/ReloadedData';
import { Sample } from '#/ui/gallery/Sample';

/**
 * The base state is at rest; each sample spreads it and overrides or adds one flag after it.
 */
const source = { data: 'Aspirine', isLoading: false, reload: () => showInfoMessage('Pressed', 'Loads again') };

export const ReloadedDataSamples = () => (
  <>
    <Sample label="being read again" style={styles.screen}>
      <ReloadedData source={{ ...source, isLoading: true }}>
        <CardItem>{source.data}</CardItem>
      </ReloadedData>
    </Sample>
    <Sample label="could not be read again" style={styles.screen}>
      <ReloadedData source={{ ...source, isOutdated: true }}>
        <CardItem>{source.data}</CardItem>
      </ReloadedData>
    </Sample>
  </>
);

const styles = StyleSheet.create({ screen: { height: 140 } });
