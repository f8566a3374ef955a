import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { ScreenProps } from '#/core/navigation/routes';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage } from '#/foundation/feedback/messages';
import { IconType } from '#/foundation/theme/IconType';
import { Button } from '#/ui/components/Button';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useConnection } from '#/ui/components/useConnection';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { TextInputField } from '#/ui/forms/TextInputField';
import { useBackButton } from '#/ui/forms/useBackButton';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

/** The screen of `TEXT_AREA_FORM`: one free text about a patient. */
export const TextAreaForm = ({ navigation, route }: ScreenProps<'TextAreaForm'>) => {
  const { t } = useTranslation();
  const { container, text: textStyles } = useStyles();
  const { doWhenOnline } = useConnection();
  const {
    patientResourceId,
    initialValue = '',
    header,
    placeholder,
    onSave,
    unavailableOffline = false,
    canEdit = true,
  } = route.params;
  const [text, setText] = useState(initialValue);
  const [isSaving, setIsSaving] = useState(false);
  const hasChanges = text !== initialValue;

  const leave = () => navigation.goBack();
  useBackButton(leave, hasChanges);

  const save = async () => {
    setIsSaving(true);
    try {
      await onSave(text);
      // She may have left by now: then this would close another screen.
      if (navigation.isFocused()) {
        leave();
      }
    } catch (failure) {
      showErrorResponseMessage(ErrorMessageKey.DEFAULT, failure);
    } finally {
      setIsSaving(false);
    }
  };

  return (
    <View style={container.container}>
      <MinimizedPatientHeader
        patientResourceId={patientResourceId}
        onLeftIconToggle={leave}
        shouldTriggerDiscardChangesAlert={hasChanges}
      />
      <TitleWithActions headerText={header} />
      <FieldScrollView>
        {canEdit ? (
          <TextInputField
            multiline
            autoFocus
            aria-label={header}
            placeholder={placeholder}
            value={text}
            onChangeText={setText}
            readOnly={isSaving}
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
            disabled={isSaving}
            onPress={() => (unavailableOffline ? doWhenOnline(save) : void save())}
          />
        </ButtonBar>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  editor: { borderWidth: 0, borderBottomWidth: 1, borderRadius: 0, padding: 0 },
  input: { minHeight: 240, paddingHorizontal: 0 },
  save: { flex: 1 },
});
