/*
 * Shows a list of 200 rows in a box of fixed height. Pressing a row reduces the list to that row,
 * and refreshing brings all of them back.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { NavigationListItem } from '#/ui/components/NavigationListItem';
import { RecyclingList } from '#/ui/components/RecyclingList';

/**
 * The names double as keys, so they have to be distinct; the index makes them "Patiënt 1" to
 * "Patiënt 200".
 */
const patients = Array.from({ length: 200 }, (_, index) => `Patiënt ${index + 1}`);

export const RecyclingListSamples = () => {
  const [shown, setShown] = useState(patients);
  const [refreshing, setRefreshing] = useState(false);
  const refresh = () => {
    setRefreshing(true);
    // The rows return at once, while the indicator stays for another second.
    setShown(patients);
    setTimeout(() => setRefreshing(false), 1000);
  };
  return (
    <View style={styles.list}>
      <RecyclingList
        testID="gallery.list"
        data={shown}
        keyExtractor={name => name}
        renderItem={({ item }) => <NavigationListItem title={item} onPress={() => setShown([item])} />}
        refreshing={refreshing}
        onRefresh={refresh}
      />
    </View>
  );
};

const styles = StyleSheet.create({ list: { height: 300 } });
