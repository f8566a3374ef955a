/*
 * Shows two tab pages whose selection is held here: `onSelect` passes a key to `setSelected`, and
 * that key comes back as `selected`. The state starts with the key of the second page, so that one
 * is selected first.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { TabPages } from '#/ui/components/TabPages';
import { useStyles } from '#/ui/styles/useStyles';

export const TabPagesSamples = () => {
  const { text } = useStyles();
  const [selected, setSelected] = useState('visit');
  return (
    <View style={styles.pages}>
      <TabPages
        selected={selected}
        onSelect={setSelected}
        pages={[
          { key: 'patient', title: 'Patiënt', content: <Text style={text.value}>Wilgenpad 4, Lennik</Text> },
          { key: 'visit', title: 'Bezoek 25/12', content: <Text style={text.value}>Toilet</Text> },
        ]}
      />
    </View>
  );
};

// The pages have no height of their own.
const styles = StyleSheet.create({ pages: { height: 120 } });
