import { StyleSheet, View } from 'react-native';

import type { Condition } from '#/foundation/records/Condition';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { keyExtractor } from '#/foundation/util/keyExtractor';
import { Divider } from '#/ui/components/Divider';
import { LabelAndValue } from '#/ui/components/LabelAndValue';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  antecedents: Condition[];
  collapsed: boolean;
}

const formatPeriod = ({ onsetDate, abatementDate }: Condition): string =>
  [
    DateFormatter.formatToStandardDate(onsetDate),
    ...(abatementDate ? [`- ${DateFormatter.formatToStandardDate(abatementDate)}`] : []),
  ].join(' ');

/** Earlier health problems with their period. */
export const AntecedentsList = ({ antecedents, collapsed }: Props) =>
  !collapsed &&
  antecedents.map((antecedent, index) => (
    <View key={keyExtractor(antecedent, index)}>
      {index > 0 && <Divider />}
      <View style={styles.row}>
        <LabelAndValue
          testID={TestIds.patientRecord.ANTECEDENTS}
          label={antecedent.description}
          value={formatPeriod(antecedent)}
        />
      </View>
    </View>
  ));

const styles = StyleSheet.create({
  row: { paddingVertical: LayoutConstants.SPACING.XS, paddingHorizontal: LayoutConstants.SPACING.M },
});
