import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { LabelAndValue } from './LabelAndValue';

interface Props {
  facts: (ComponentProps<typeof LabelAndValue> & { label: string })[];
}

/** What matters about a record, in pairs. */
export const KeyFacts = ({ facts }: Props) => (
  <View style={styles.facts}>
    {facts.map(fact => (
      <View key={fact.label} style={styles.fact}>
        <LabelAndValue {...fact} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  facts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: LayoutConstants.SPACING.XS,
    marginTop: LayoutConstants.SPACING.XS,
  },
  fact: { width: '50%', paddingRight: LayoutConstants.SPACING.S },
});
