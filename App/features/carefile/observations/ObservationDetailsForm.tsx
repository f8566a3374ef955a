/*
 * Draws the fields for one or several observations, each with an optional name and unit. The
 * values belong to the parent: a change goes up with the position of its entry and comes back
 * through the props. The only state here is the active position, which focus and the next action
 * move. Unless the value is new, its date, its owner and, if permitted, a delete button follow
 * below the fields.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { Observation } from '#/foundation/records/Observation';
import type { ObservationSetFormEntry } from '#/foundation/records/ObservationSetFormEntry';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { Button } from '#/ui/components/Button';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { ObservationValueField } from './ObservationValueField';

const { DATE, OWNER, DELETE } = TestIds.vitalParameterDetailFormScreen;
const { SPACING } = LayoutConstants;

interface Props {
  patientResourceId: string;
  /**
   * One field is drawn for each entry, from the observation together with its template entry.
   */
  entries: ObservationSetFormEntry[];
  unit?: string;
  showNames: boolean;
  /**
   * The position is the index in entries. The parent stores changes under it, so the order must
   * not change while the form is open.
   */
  onChangeObservation: (position: number, observation: Observation) => void;
  /** Hides the date and the owner, which a new value doesn't have yet. */
  isNew: boolean;
  /** Absent when the nurse may not delete it. */
  onDelete?: () => void;
}

export const ObservationDetailsForm = ({
  patientResourceId,
  entries,
  unit,
  showNames,
  onChangeObservation,
  isNew,
  onDelete,
}: Props) => {
  const { t } = useTranslation();
  const { text } = useStyles();
  const { secondaryText } = useColors();
  // Starts at the first field. With two entries, next on position 0 activates position 1, which
  // gets no next action itself, so the index can't run past the end.
  const [activePosition, setActivePosition] = useState(0);
  // Date and owner are formatted for all observations together and appear once, not for each
  // field.
  const observations = entries.map(({ observation }) => observation);
  const small = [styles.small, { color: secondaryText }];

  // An observation without a resourceId is keyed by its template code. Those codes must differ
  // between the entries, as React can't keep fields with equal keys apart.
  return (
    <FieldScrollView>
      {entries.map(({ observation, observationSetTemplateEntry }, position) => (
        <View key={observation.resourceId || observationSetTemplateEntry.code} style={styles.value}>
          {showNames && <Text style={[text.value, styles.bold]}>{observation.codeText}</Text>}
          <View style={styles.row}>
            <View style={styles.field}>
              <ObservationValueField
                patientResourceId={patientResourceId}
                observationSetTemplateEntry={observationSetTemplateEntry}
                observation={observation}
                isActiveSection={position === activePosition}
                onFocus={() => setActivePosition(position)}
                onNext={position < entries.length - 1 ? () => setActivePosition(position + 1) : undefined}
                onChangeObservation={changed => onChangeObservation(position, changed)}
              />
            </View>
            {unit && <Text style={[text.value, styles.bold]}>{unit}</Text>}
          </View>
        </View>
      ))}
      {!isNew && (
        <>
          <Text testID={DATE} style={small}>
            {ObservationFormatter.formatDate(observations)}
          </Text>
          <Text testID={OWNER} style={small}>
            {ObservationFormatter.formatOwner(observations)}
          </Text>
          {onDelete && <Button testID={DELETE} title={t('delete')} actionType="error" onPress={onDelete} />}
        </>
      )}
    </FieldScrollView>
  );
};

const styles = StyleSheet.create({
  value: { gap: SPACING.XS, marginBottom: SPACING.M },
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACING.S },
  field: { flex: 1 },
  bold: { fontWeight: 'bold' },
  small: { ...Typography.fontStyleSmall, marginBottom: SPACING.XS },
});
