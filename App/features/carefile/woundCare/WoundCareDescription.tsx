/*
 * Shows the date, origin, type and location of a wound as labelled values, two beside each other.
 * The facts are gathered in one object first, and the view is generated from its keys.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { WoundCondition } from '#/foundation/records/WoundCondition';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { LabelAndValue } from '#/ui/components/LabelAndValue';

const { SPACING } = LayoutConstants;

interface Props {
  woundCondition: WoundCondition;
  testID: string;
}

export const WoundCareDescription = ({ woundCondition, testID }: Props) => {
  const { t } = useTranslation();
  const { onsetDate, cause, identification, location } = woundCondition;
  // Each key is also the last part of a translation key, so renaming one needs a matching
  // translation. The order here is the order on the screen.
  const facts = {
    woundDate: DateFormatter.formatToStandardDate(onsetDate),
    woundOrigin: cause?.codeText,
    woundType: identification?.codeText,
    woundLocation: location?.codeText,
  };
  // An empty text is passed on as undefined, so `LabelAndValue` gets one form of "no value". All
  // facts carry the same test id.
  return (
    <View style={styles.facts}>
      {(Object.keys(facts) as (keyof typeof facts)[]).map(name => (
        <View key={name} style={styles.fact}>
          <LabelAndValue
            testID={testID}
            label={t(`carePlanScreen.woundcareInfo.${name}`)}
            value={facts[name] || undefined}
          />
        </View>
      ))}
    </View>
  );
};

/**
 * Each fact brings its own space on the right, also the last in a row. The container therefore has
 * none there, or the right margin would be doubled.
 */
const styles = StyleSheet.create({
  facts: { flexDirection: 'row', flexWrap: 'wrap', padding: SPACING.M, paddingRight: SPACING.NONE },
  fact: { width: '50%', paddingRight: SPACING.M },
});
