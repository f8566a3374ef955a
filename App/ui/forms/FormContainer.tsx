import { useNavigation } from '@react-navigation/native';
import { useCallback, useImperativeHandle, useRef, useSyncExternalStore, type ReactNode, type Ref } from 'react';
import { useFormContext } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { TranslationKey } from '#/localisation/i18n';
import { showDestructiveAlert } from '#/foundation/feedback/alerts';
import { IconType } from '#/foundation/theme/IconType';
import { Button, type ButtonProps } from '#/ui/components/Button';
import { Message } from '#/ui/components/Message';
import { ScreenHeader } from '#/ui/components/ScreenHeader';
import { Spinner } from '#/ui/components/Spinner';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { BaseFormContainer, type BaseFormContainerProps } from './BaseFormContainer';
import { ButtonBar } from './ButtonBar';
import { FaultyFields } from './FaultyFields';
import { FieldScrollView, type FieldScroll } from './FieldScrollView';
import { MessageRoom } from './MessageRoom';
import { isSame } from './keepChanges';
import { useBackButton } from './useBackButton';

export interface FormContainerProps<Values extends object> extends BaseFormContainerProps<Values> {
  /** Shows the header of this patient, which asks before changes are dropped. */
  patientResourceId?: string;
  /** Shows the card reader's icon where there is no patient; her header always has it. */
  showEidConnection?: boolean;
  title?: string;
  unavailableOffline?: boolean;
  saveTextKey?: TranslationKey;
  saveIcon?: IconType;
  disableSave?: boolean;
  /** Leaves the form; one screen back when there is none. */
  onCancel?: () => void;
  renderAboveSaveHeader?: () => ReactNode;
  /** Always ask before leaving, changed or not. */
  forceDiscardChangesAlert?: boolean;
  /** Left of Save. */
  leftButton?: ButtonProps;
  loading?: boolean;
  /** Scrolls the form. */
  ref?: Ref<FieldScroll>;
}

interface HeaderProps {
  patientResourceId?: string;
  showEidConnection?: boolean;
  onBack: () => void;
}

/** The form's own `isDirty` also counts an empty field that its record lacks. */
const useHasChanges = (): boolean => {
  const { subscribe, getValues, control } = useFormContext();
  return useSyncExternalStore(
    useCallback(callback => subscribe({ formState: { values: true }, callback }), [subscribe]),
    () => !isSame(getValues(), control._defaultValues),
  );
};

// By itself, so that the first typed letter draws the header again and not the whole form.
const FormHeader = ({ patientResourceId, showEidConnection, onBack }: HeaderProps) => {
  const asks = useHasChanges() && patientResourceId !== undefined;
  useBackButton(onBack, asks);
  return (
    <ScreenHeader
      patientResourceId={patientResourceId}
      showEidConnection={showEidConnection}
      onBack={onBack}
      hasChanges={asks}
    />
  );
};

/** A whole form screen: header, title, fields and the bar with Save. */
export const FormContainer = <Values extends object>({
  patientResourceId,
  showEidConnection,
  title,
  unavailableOffline,
  saveTextKey = 'save',
  saveIcon = IconType.SAVE,
  disableSave = false,
  onCancel,
  renderAboveSaveHeader,
  forceDiscardChangesAlert = false,
  leftButton,
  loading = false,
  children,
  ref,
  ...formProps
}: FormContainerProps<Values>) => {
  const { t } = useTranslation();
  const { container, flexContainer } = useStyles();
  const navigation = useNavigation();
  const scroll = useRef<FieldScroll>(null);
  useImperativeHandle(ref, () => scroll.current!, []);
  const leave = onCancel ?? (() => navigation.goBack());
  const goBack = () => {
    if (!forceDiscardChangesAlert) {
      return leave();
    }
    showDestructiveAlert({
      onConfirm: leave,
      confirmButtonMessage: t('discardChangesAlert.continueWithoutSavingConfirm'),
    });
  };

  return (
    <BaseFormContainer<Values> {...formProps}>
      {form => (
        <View style={container.container}>
          <FormHeader patientResourceId={patientResourceId} showEidConnection={showEidConnection} onBack={goBack} />
          <View style={[flexContainer, loading && styles.loading]}>
            {renderAboveSaveHeader?.()}
            {title && <TitleWithActions headerText={title} />}
            <FaultyFields scroll={scroll}>
              <MessageRoom>
                {form.showFieldErrors && <Message type="danger" icon={IconType.ALERT} text={t('form.invalid')} />}
              </MessageRoom>
              <FieldScrollView ref={scroll}>
                {typeof children === 'function' ? children(form) : children}
              </FieldScrollView>
            </FaultyFields>
            <ButtonBar>
              {leftButton && <Button {...leftButton} />}
              <Button
                testID={TestIds.form.SAVE}
                styleType="flexible"
                containerStyle={flexContainer}
                title={t(saveTextKey)}
                iconRight={saveIcon}
                unavailableOffline={unavailableOffline}
                loading={form.submitting}
                disabled={disableSave}
                onPress={form.handleSubmit}
              />
            </ButtonBar>
            {loading && (
              <View style={StyleSheet.absoluteFill}>
                <Spinner testID={TestIds.form.SPINNER} />
              </View>
            )}
          </View>
        </View>
      )}
    </BaseFormContainer>
  );
};

const styles = StyleSheet.create({
  loading: { opacity: 0.5 },
});
