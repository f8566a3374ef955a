/*
 * Renders a wound's photos and a collapsible section per template entry, without holding the
 * values itself. Edits, photo actions and the choice of open section go up through the callbacks
 * and come back as props. The one state held here is `left`, for the moment when the keyboard's
 * "next" moves to another section: the old field stays mounted until a field gets the focus. So
 * two sections can have a field rendered although one is open.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { Attachment } from '#/foundation/records/Document';
import type { Observation } from '#/foundation/records/Observation';
import type { ObservationSetFormEntry } from '#/foundation/records/ObservationSetFormEntry';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { LabelAndValue } from '#/ui/components/LabelAndValue';
import { FileLine } from '#/ui/documents/FileLine';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { TextInputField } from '#/ui/forms/TextInputField';
import { useFabPadding } from '#/ui/styles/useFabPadding';
import { useStyles } from '#/ui/styles/useStyles';
import { ObservationFieldHeader } from '#/features/carefile/observations/ObservationFieldHeader';
import { findNextTyped, ObservationValueField } from '#/features/carefile/observations/ObservationValueField';

interface Props {
  patientResourceId: string;
  interventionName: string;
  /** Where on the body. */
  location: string;
  attachments: readonly Attachment[];
  onPressImage: (photo: Attachment) => void;
  onAttachmentRemoved: (photo: Attachment) => void;
  /**
   * The sections appear in this order, and their template codes are the React keys, so a code may
   * occur once.
   */
  observationSetFormEntries: readonly ObservationSetFormEntry[];
  /** From earlier treatments, newest first. */
  mostRecentObservations: readonly Observation[];
  /**
   * Gets the whole changed observation, not just its value; the entry tells the parent which code
   * it belongs to.
   */
  onObservationChanged: (observation: Observation, entry: ObservationSetFormEntry) => void;
  /** The code of the open section. */
  openCode?: string;
  /**
   * Called without a code to close the open section, when its header is pressed again.
   */
  onOpen: (code?: string) => void;
  /** What is wrong with the value in the open section. */
  error?: string;
}

/** The photos of a wound, and a section for each observation. One section is open at a time. */
export const WoundEvaluationForm = ({
  patientResourceId,
  interventionName,
  location,
  attachments,
  onPressImage,
  onAttachmentRemoved,
  observationSetFormEntries,
  mostRecentObservations,
  onObservationChanged,
  openCode,
  onOpen,
  error,
}: Props) => {
  const { t } = useTranslation();
  const { container } = useStyles();
  const fabPadding = useFabPadding();
  const precision = t('woundEvaluationForm.precision');
  /** The section that the keyboard's "next" has left, and the one that it has opened. */
  const [left, setLeft] = useState<{ code: string; openCode: string }>();

  return (
    <FieldScrollView contentStyle={[styles.content, fabPadding]}>
      <View style={styles.top}>
        <LabelAndValue label={interventionName} value={location.trim() || undefined} />
        {attachments.map((photo, index) => (
          <FileLine
            key={photo.fileId}
            testId={`woundEvaluationForm.photo_${index}`}
            name={photo.fileName || photo.fileId}
            onOpen={() => onPressImage(photo)}
            onPress={() => onAttachmentRemoved(photo)}
          />
        ))}
      </View>
      {observationSetFormEntries.map((entry, position) => {
        const { observation, observationSetTemplateEntry } = entry;
        // An entry with a `specificationType` gets an extra text field for `valueString`, which is
        // merged into the value so that its other parts stay.
        const { code, shortDescription, description, unit, specificationType } = observationSetTemplateEntry;
        const isActive = code === openCode;
        // When this is undefined, the field gets no `onNext`.
        const next = findNextTyped(observationSetFormEntries, position);
        // Until the next field has the focus, Android still types into this one.
        const isLeft = code === left?.code && openCode === left.openCode;
        // Example: "next" in section A, with B as the following one, sets `left` to A with
        // `openCode` B. Once the parent has opened B, A isn't active but still matches `left`, so
        // its field stays, invisible. The focus on B's field then clears `left` and A's field is
        // removed. If another section C is opened instead, `openCode` no longer equals B and A's
        // field goes at once.
        return (
          <View key={code} style={container.bottomBorder}>
            <View style={styles.header}>
              <ObservationFieldHeader
                title={shortDescription || description}
                unit={unit}
                value={ObservationUtil.hasValue(observation) ? ObservationFormatter.format(observation) : undefined}
                isActive={isActive}
                lastKnownValue={mostRecentObservations.find(last => last.code.some(coding => coding.code === code))}
                onPress={() => onOpen(isActive ? undefined : code)}
              />
            </View>
            {(isActive || isLeft) && (
              // For `collapsable`, see `Covered`.
              <View collapsable={false} style={[styles.field, isLeft && styles.left]}>
                <ObservationValueField
                  isActiveSection={isActive}
                  patientResourceId={patientResourceId}
                  observationSetTemplateEntry={observationSetTemplateEntry}
                  observation={observation}
                  onFocus={() => setLeft(undefined)}
                  onNext={
                    next &&
                    (() => {
                      // Opening the next section without this would unmount the field that still
                      // has the focus.
                      setLeft({ code, openCode: next.code });
                      onOpen(next.code);
                    })
                  }
                  onChangeObservation={changed => onObservationChanged(changed, entry)}
                  error={error}
                />
                {specificationType && (
                  <InputWithLabel label={precision}>
                    <TextInputField
                      aria-label={precision}
                      value={observation.value?.valueString ?? ''}
                      onChangeText={valueString =>
                        onObservationChanged({ ...observation, value: { ...observation.value, valueString } }, entry)
                      }
                    />
                  </InputWithLabel>
                )}
              </View>
            )}
          </View>
        );
      })}
    </FieldScrollView>
  );
};

const { SPACING } = LayoutConstants;
/**
 * The absolute position takes a left field out of the layout, so its section shrinks to its header
 * while the input stays mounted.
 */
const styles = StyleSheet.create({
  content: { padding: SPACING.NONE },
  top: { padding: SPACING.M, paddingBottom: SPACING.S },
  header: { paddingHorizontal: SPACING.M },
  field: { paddingHorizontal: SPACING.M, paddingBottom: SPACING.M },
  // Where it was, so that nothing scrolls.
  left: { position: 'absolute', top: '100%', left: 0, right: 0, opacity: 0 },
});
