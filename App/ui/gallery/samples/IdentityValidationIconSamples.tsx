/*
 * Shows the validation icon for a visit without a validation, for four ways of reading an identity
 * on the day of the visit, and for a readout on another day.
 */
import { StyleSheet, View } from 'react-native';

import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import { defaultIdentityValidation } from '#/foundation/records/IdentityValidation';
import { IdentityValidationIcon } from '#/ui/components/IdentityValidationIcon';

const DAY = '2025-12-24';

/**
 * The fields after the spread override the defaults. With '2025-12-25' as day the readout becomes
 * 2025-12-25T08:30:00, one day after the visit.
 */
const read = (type: IdentityValidation['type'], day = DAY): IdentityValidation => ({
  ...defaultIdentityValidation(),
  type,
  ssin: '43021100197',
  dateElectronicReadout: `${day}T08:30:00`,
});

export const IdentityValidationIconSamples = () => (
  <View style={styles.row}>
    <IdentityValidationIcon visit={{ date: DAY }} />
    {(['CHIP', 'BARCODE', 'QR_CODE', 'MANUAL'] as const).map(type => (
      <IdentityValidationIcon key={type} visit={{ date: DAY, identityValidation: read(type) }} />
    ))}
    <IdentityValidationIcon visit={{ date: DAY, identityValidation: read('CHIP', '2025-12-25') }} />
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 20, paddingTop: 10 } });
