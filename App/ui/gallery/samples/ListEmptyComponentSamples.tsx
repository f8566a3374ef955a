/*
 * Shows the placeholder of an empty list in three states: refreshable, with an icon and a button,
 * and loading. Only the first has behavior, driven by a flag that is kept here.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { Sample } from '#/ui/gallery/Sample';

export const ListEmptyComponentSamples = () => {
  const [refreshing, setRefreshing] = useState(false);
  // Nothing is loaded: the flag goes up at once and a timer lowers it after 1000 ms, which keeps
  // the refresh indicator visible for a moment.
  const refresh = () => {
    setRefreshing(true);
    setTimeout(() => setRefreshing(false), 1000);
  };
  return (
    <>
      <Sample label="can be refreshed" style={styles.list}>
        <ListEmptyComponent label="Geen geplande bezoeken" refreshing={refreshing} onRefresh={refresh} />
      </Sample>
      <Sample label="with an icon and a button" style={styles.tall}>
        <ListEmptyComponent icon={IconType.FILE} label="Geen documenten gevonden" button={{ title: 'Toevoegen' }} />
      </Sample>
      <Sample label="loading" style={styles.list}>
        <ListEmptyComponent loading />
      </Sample>
    </>
  );
};

const styles = StyleSheet.create({ list: { height: 160 }, tall: { height: 260 } });
