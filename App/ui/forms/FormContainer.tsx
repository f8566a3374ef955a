import { useNavigation } from '@react-navigation/native';
import { useImperativeHandle, useRef, type ReactNode, type Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { i18n, type TranslationKey } from '#/localisation/i18n';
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
import { FormErrorsProvider } from './FormErrorsProvider';
import { FieldScrollView, type FieldScroll } from './FieldScrollView';
import { useFormGuard } from './useFormGuard';

interface FormContainerProps<Values extends object> extends BaseFormContainerProps<Values> {
  /** Shows the header of this patient. */
  patientResourceId?: string;
  /** Only needed without a patient: the patient header always shows the card reader's icon. */
  showEidConnection?: boolean;
  title?: string;
  unavailableOffline?: boolean;
  saveTextKey?: TranslationKey;
  saveIcon?: IconType;
  disableSave?: boolean;
  /** Default: goes back one screen. */
  onCancel?: () => void;
  renderAboveSaveHeader?: () => ReactNode;
  /** Asks for confirmation before closing, even without changes. */
  forceDiscardChangesAlert?: boolean;
  /** Shown left of the Save button. */
  leftButton?: ButtonProps;
  loading?: boolean;
  ref?: Ref<FieldScroll>;
}

interface HeaderProps {
  patientResourceId?: string;
  showEidConnection?: boolean;
  alwaysAsks: boolean;
  hasChanges: () => boolean;
  onBack: () => void;
}

const askToLeave = (question: { onConfirm: () => void }) =>
  showDestructiveAlert({
    ...question,
    confirmButtonMessage: i18n.t('discardChangesAlert.continueWithoutSavingConfirm'),
  });

// A component of its own, because only the form knows what has changed.
const FormHeader = ({ alwaysAsks, hasChanges, onBack, ...header }: HeaderProps) => {
  const goBack = useFormGuard(() => alwaysAsks || hasChanges(), onBack, alwaysAsks ? askToLeave : undefined);
  return <ScreenHeader {...header} onBack={goBack} />;
};

/** A complete form screen: header, title, fields and a Save button. */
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

  return (
    <BaseFormContainer<Values> {...formProps}>
      {form => (
        <View style={container.container}>
          <FormHeader
            patientResourceId={patientResourceId}
            showEidConnection={showEidConnection}
            alwaysAsks={forceDiscardChangesAlert}
            hasChanges={form.hasChanges}
            onBack={onCancel ?? (() => navigation.goBack())}
          />
          <View style={[flexContainer, loading && styles.loading]}>
            {renderAboveSaveHeader?.()}
            {title && <TitleWithActions headerText={title} />}
            <FormErrorsProvider scroll={scroll}>
              {form.showFieldErrors && <Message type="danger" icon={IconType.ALERT} text={t('form.invalid')} />}
              <FieldScrollView ref={scroll}>
                {typeof children === 'function' ? children(form) : children}
              </FieldScrollView>
            </FormErrorsProvider>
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
