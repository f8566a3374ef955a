/*
 * Lists the entries as sections that open and close independently, and mounts the value field of a
 * section only while it is open. Values aren't kept here: each change goes to the parent with the
 * code of its entry and returns through entries. The local state covers only which sections are
 * open and which one is active. Pressing a header, focusing a field and moving on to the next
 * field all update that state.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { BMI_CODE } from '#/foundation/codes/observationCodes';
import type { Observation } from '#/foundation/records/Observation';
import type { ObservationSetFormEntry } from '#/foundation/records/ObservationSetFormEntry';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { useStyles } from '#/ui/styles/useStyles';
import { ObservationFieldHeader } from './ObservationFieldHeader';
import { getBodyMassIndex } from './observationFormEntries';
import { findNextTyped, ObservationValueField } from './ObservationValueField';

interface Props {
  patientResourceId: string;
  entries: readonly ObservationSetFormEntry[];
  onChangeObservation: (code: string, observation: Observation) => void;
}

const { SPACING } = LayoutConstants;

/** A collapsible section for each parameter. */
export const ObservationForm = ({ patientResourceId, entries, onChangeObservation }: Props) => {
  // Several sections can be open at once, so this is a list of codes. Closing "a" in ["a", "b"]
  // leaves ["b"].
  const [openCodes, setOpenCodes] = useState<readonly string[]>([]);
  // At most one section is active, even when several are open. It is undefined at first and after
  // a section was closed.
  const [activeCode, setActiveCode] = useState<string>();
  const { container } = useStyles();
  // Calculated from all entries on each render, so it follows a change in any field it depends on
  // without being stored.
  const bodyMassIndex = getBodyMassIndex(entries);
  const toggle = (code: string) => {
    const isOpen = openCodes.includes(code);
    setOpenCodes(isOpen ? openCodes.filter(other => other !== code) : [...openCodes, code]);
    // Without this, closing a section could open the keyboard for another one.
    setActiveCode(isOpen ? undefined : code);
  };
  // Returns undefined when findNextTyped finds no entry after this position, so the field gets no
  // onNext. Otherwise the returned function opens the found section and makes it active in one
  // step; a closed section has no mounted field that could take the focus.
  const findNext = (position: number) => {
    const next = findNextTyped(entries, position);
    return (
      next &&
      (() => {
        // The Set keeps a section that is already open from being listed twice: ["a", "b"] with
        // next "b" stays as it is.
        setOpenCodes([...new Set(openCodes).add(next.code)]);
        setActiveCode(next.code);
      })
    );
  };

  return (
    <FieldScrollView contentStyle={styles.content}>
      {entries.map(({ observationSetTemplateEntry, observation }, position) => {
        const { code, shortDescription, description, unit } = observationSetTemplateEntry;
        // Only the BMI entry receives the calculated value. The header shows it just when the
        // entry has no value of its own: 24.2 with the unit "kg/m²" reads "24.2 kg/m²", and
        // without a unit trim removes the space left at the end. The comparison with undefined
        // lets a calculated 0 through.
        const calculatedValue = code === BMI_CODE ? bodyMassIndex : undefined;
        const isActive = openCodes.includes(code);
        const value = ObservationUtil.hasValue(observation) ? ObservationFormatter.format(observation) : undefined;
        return (
          <View key={code} style={container.bottomBorder}>
            <View style={styles.header}>
              <ObservationFieldHeader
                title={shortDescription || description}
                unit={unit}
                value={value ?? (calculatedValue === undefined ? undefined : `${calculatedValue} ${unit ?? ''}`.trim())}
                isActive={isActive}
                onPress={() => toggle(code)}
              />
            </View>
            {isActive && (
              <View style={styles.field}>
                <ObservationValueField
                  patientResourceId={patientResourceId}
                  observationSetTemplateEntry={observationSetTemplateEntry}
                  observation={observation}
                  calculatedValue={calculatedValue}
                  isActiveSection={activeCode === code}
                  onFocus={() => setActiveCode(code)}
                  onNext={findNext(position)}
                  onChangeObservation={changed => onChangeObservation(code, changed)}
                />
              </View>
            )}
          </View>
        );
      })}
    </FieldScrollView>
  );
};

/**
 * The scroll content has no padding, so the bottom borders of the sections reach both edges.
 * Header and field bring their own horizontal padding instead, and it must be the same for both to
 * line up.
 */
const styles = StyleSheet.create({
  content: { padding: SPACING.NONE },
  header: { paddingHorizontal: SPACING.M },
  field: { paddingHorizontal: SPACING.M, paddingBottom: SPACING.M },
});
