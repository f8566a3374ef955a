/*
 * Shows one text of a patient, either as an editor with a save button or, without `canEdit`, as
 * plain text. The current text lives in a ref of the screen: the editor writes to it on each
 * change, and saving, the check for changes and the kept input read from it. `given` is only the
 * text that the editor starts with, and changing it mounts a new editor. Saving hands the text to
 * `onSave`, whose result decides whether the screen closes or stays open with what is left.
 */
import { useState, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';
import type { ScreenProps } from '#/core/navigation/routes';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import { IconType } from '#/foundation/theme/IconType';
import { joinTexts } from '#/foundation/util/TextUtil';
import { Button } from '#/ui/components/Button';
import { PatientPage } from '#/ui/components/PatientPage';
import { useIsSaving } from '#/ui/components/useIsSaving';
import { useLeave } from '#/ui/components/useLeave';
import { useOnlinePress } from '#/ui/components/useOnlinePress';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { TextInputField, type TextInputFieldProps } from '#/ui/forms/TextInputField';
import { useFormGuard } from '#/ui/forms/useFormGuard';
import { usePersistedInput, useRestoredInput } from '#/ui/forms/usePersistedInput';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

/** What is restored when the app was killed while the form was open. */
interface KeptText {
  text: string;
  /** The text that she began with. */
  former: string;
}

interface EditorProps extends Omit<TextInputFieldProps, 'value'> {
  initialValue: string;
  onChangeText: (text: string) => void;
}

// Has its own state, so that typing re-renders only the field and not the screen.
const Editor = ({ initialValue, onChangeText, ...props }: EditorProps) => {
  const [text, setText] = useState(initialValue);
  return (
    <TextInputField
      {...props}
      value={text}
      onChangeText={changed => {
        // Both are needed: the state shows the change in this field, and the callback tells the
        // screen what to save.
        setText(changed);
        onChangeText(changed);
      }}
    />
  );
};

/** The screen `TEXT_AREA_FORM`: a free text about a patient. */
export const TextAreaForm = ({ route }: ScreenProps<'TextAreaForm'>) => {
  const { t } = useTranslation();
  const { text: textStyles } = useStyles();
  const {
    patientResourceId,
    form,
    visitResourceId,
    initialValue = '',
    header,
    placeholder,
    onSave,
    errorKey = ErrorMessageKey.DEFAULT,
    unavailableOffline = false,
    canEdit = true,
  } = route.params;
  // A text that can't be edited gets no place, so there is neither an input to restore nor one to
  // keep.
  const place = canEdit ? { form, visitResourceId } : undefined;
  const kept = useRestoredInput<KeptText>(place);
  // A colleague may have written something since.
  const [given, setGiven] = useState(kept ? joinTexts(kept.text, kept.former, initialValue) : initialValue);
  const text = useRef(given);
  // Compared with the value from the route and not with `given`, so that a restored text counts as
  // a change even before she types.
  const hasChanges = () => text.current !== initialValue;
  usePersistedInput(place, (): KeptText | undefined =>
    hasChanges() ? { text: text.current, former: initialValue } : undefined,
  );

  const isSaving = useIsSaving();
  const leave = useLeave();
  const goBack = useFormGuard(hasChanges, leave);

  const save = async () => {
    try {
      // `onSave` resolves to undefined when nothing is left to save, and otherwise to the text
      // that must stay in the form. If that equals the present text, the field is left alone and
      // keeps its cursor.
      const unsaved = await onSave(text.current);
      if (unsaved === undefined) {
        leave();
      } else if (unsaved !== text.current) {
        // Another text needs a new field, in which her cursor is lost.
        text.current = unsaved;
        // `given` is the key of `Editor`, which reads `initialValue` only when it is mounted.
        // Setting the ref alone would leave the old text in the field.
        setGiven(unsaved);
      }
    } catch (failure) {
      // The screen stays open after a failure and the ref still has her text, so she can press
      // save again.
      showErrorResponseMessage(errorKey, failure);
    }
  };
  const start = useOnlinePress(unavailableOffline, () => void whileSaving(save));

  return (
    <PatientPage patientResourceId={patientResourceId} title={header} onBack={goBack}>
      <FieldScrollView>
        {canEdit ? (
          <Editor
            key={given}
            multiline
            autoFocus
            aria-label={header}
            placeholder={placeholder}
            initialValue={given}
            onChangeText={changed => {
              text.current = changed;
            }}
            style={styles.editor}
            inputStyle={styles.input}
          />
        ) : (
          <Text style={textStyles.value}>{initialValue}</Text>
        )}
      </FieldScrollView>
      {canEdit && (
        <ButtonBar>
          <Button
            testID={TestIds.form.SAVE}
            styleType="fullWidth"
            containerStyle={styles.save}
            title={t('save')}
            iconRight={IconType.SAVE}
            loading={isSaving}
            onPress={start}
          />
        </ButtonBar>
      )}
    </PatientPage>
  );
};

const styles = StyleSheet.create({
  editor: { borderWidth: 0, borderBottomWidth: 1, borderRadius: 0, padding: 0 },
  input: { minHeight: 240, paddingHorizontal: 0 },
  save: { flex: 1 },
});
