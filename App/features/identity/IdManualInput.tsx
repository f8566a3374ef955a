/*
 * Lets the user enter a patient's numbers by hand, with a reason, and passes them to the save
 * button. The two numbers live in a react-hook-form form, which the fields and the button reach
 * through FormProvider, while the reason is plain state and the document type and visit come from
 * the route. SaveButton joins these parts into one entry and stays disabled until a reason is
 * chosen and findEntryError has nothing to report. With a delayed reading the number fields are
 * left out and only the reason is asked.
 */
import { useEffect, useRef, useState, type ComponentRef, type RefObject } from 'react';
import { FormProvider, useForm, useWatch } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View, type TextInput } from 'react-native';

import type { ScreenProps } from '#/core/navigation/routes';
import type { Screens } from '#/core/navigation/Screens';
import { usePatient } from '#/data/patient/usePatient';
import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import type { Visit } from '#/foundation/records/Visit';
import { IdentityDocumentUtil } from '#/foundation/util/IdentityDocumentUtil';
import { Header } from '#/ui/components/Header';
import { LabelAndValue } from '#/ui/components/LabelAndValue';
import { useLeave } from '#/ui/components/useLeave';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { isSame } from '#/foundation/util/keepChanges';
import { useFormField } from '#/ui/forms/useFormField';
import { useFormGuard } from '#/ui/forms/useFormGuard';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { CardNumberInputField } from './CardNumberInputField';
import { findEntryError, getManualInputReasons, type IdentityEntry } from './identityEntry';
import { IdVignetteRemark } from './IdVignetteRemark';
import { InputWithLabelAndButton } from './InputWithLabelAndButton';
import { ManualInputReasons } from './ManualInputReasons';
import { SaveIdDataButton } from './SaveIdDataButton';
import { SsinInputField } from './SsinInputField';

type Props = ScreenProps<typeof Screens.ID_MANUAL_INPUT>;
/**
 * The keys are the form's field names, so they must match the texts given to useFormField.
 */
type Numbers = Pick<IdentityEntry, 'ssin' | 'cardNumber'>;

interface NumberProps {
  inputRef: RefObject<ComponentRef<typeof TextInput> | null>;
}

const SsinFormField = ({ inputRef }: NumberProps) => {
  const { value, setValue } = useFormField<string>('ssin');
  return <SsinInputField inputRef={inputRef} ssin={value} onSsinChange={setValue} />;
};

const CardNumberFormField = ({ inputRef, documentType }: NumberProps & Pick<IdentityEntry, 'documentType'>) => {
  const { value, setValue } = useFormField<string>('cardNumber');
  return (
    <CardNumberInputField
      testID={TestIds.identityValidation.CARDNUMBER_INPUT}
      inputRef={inputRef}
      documentType={documentType}
      value={value}
      onValueChange={setValue}
    />
  );
};

interface SaveButtonProps {
  openedVisit: Visit;
  /**
   * What is known outside the form; SaveButton adds the two numbers.
   */
  entry: Omit<IdentityEntry, keyof Numbers>;
}

/** A component of its own, so that typing a digit renders only the button, not the whole form. */
const SaveButton = ({ openedVisit, entry }: SaveButtonProps) => {
  // Without a field name, useWatch follows the whole form. The cast is needed because its type
  // makes the values optional, although both fields have an entry in the default values.
  const { ssin, cardNumber } = useWatch<Numbers>() as Numbers;
  const fullEntry = { ...entry, ssin, cardNumber };
  return (
    <SaveIdDataButton
      openedVisit={openedVisit}
      entry={fullEntry}
      disabled={!entry.reasonManualInput || Boolean(findEntryError(fullEntry))}
    />
  );
};

export const IdManualInput = ({ route }: Props) => {
  // The card number is only the field's starting value, hence its other name here. Callers may
  // leave out the reason, and a missing delayedIdReading counts as false.
  const { visit, documentType, delayedIdReading = false, manualInputReason, cardNumber: readNumber } = route.params;
  const { t } = useTranslation();
  const { container } = useStyles();
  const ssinRef = useRef<ComponentRef<typeof TextInput>>(null);
  const cardNumberRef = useRef<ComponentRef<typeof TextInput>>(null);
  const patientSsin = usePatient(visit.patient.resourceId, true, visit.patient)?.ssin ?? '';
  // The default values are read at the first render only, so a patient's number that arrives later
  // has to be set by the effect below.
  const form = useForm<Numbers>({ defaultValues: { ssin: patientSsin, cardNumber: readNumber } });
  // Keeps its identity between renders, so as a dependency it doesn't make the effect run again.
  const { setValue } = form;
  const reasons = getManualInputReasons(documentType, delayedIdReading);
  // A single reason is chosen automatically.
  const givenReason = manualInputReason ?? (reasons.length === 1 ? reasons[0] : undefined);
  // Only the first givenReason becomes state. Later renders compute it again, as the starting
  // point with which hasChanges compares.
  const [reason, setReason] = useState(givenReason);
  // Decides both whether the card number field appears and where the focus goes after the
  // patient's number is filled in.
  const hasCardNumber = IdentityDocumentUtil.hasCardNumber(documentType);

  // Copies the patient's number into the form when it becomes known or changes, replacing what the
  // field held.
  useEffect(() => {
    if (patientSsin) {
      setValue('ssin', patientSsin);
    }
  }, [patientSsin, setValue]);

  // Compares with the patient's current number instead of the form's defaults. A number filled in
  // by the effect is therefore no change, so leaving right after it counts as leaving an untouched
  // form. The values are read with getValues, which doesn't subscribe the screen to typing.
  const hasChanges = () =>
    reason !== givenReason || !isSame(form.getValues(), { ssin: patientSsin, cardNumber: readNumber });
  const goBack = useFormGuard(hasChanges, useLeave());

  // Runs from the button beside the ssin field, which is disabled while the patient has no number.
  const takePatientSsin = () => {
    setValue('ssin', patientSsin);
    if (hasCardNumber) {
      // The button and this field both need a reading that isn't delayed, so the field is on
      // screen whenever this runs.
      cardNumberRef.current?.focus();
    } else {
      // No other text field follows, so dropping the focus ends the typing and lets the keyboard
      // close.
      ssinRef.current?.blur();
    }
  };

  return (
    <FormProvider {...form}>
      <View style={container.container}>
        <Header
          title={t(delayedIdReading ? 'idManualInputScreen.delayedTitle' : 'idManualInputScreen.title')}
          onBack={goBack}
        />
        <FieldScrollView>
          <LabelAndValue
            testID={TestIds.identityValidation.CARD_TYPE}
            label={t('eidData.cardType')}
            labelStyle={styles.label}
            value={t(`documentType.${documentType}`)}
          />
          {documentType === IdentityDocumentType.VIGNETTE_BARCODE && <IdVignetteRemark />}
          <ManualInputReasons reasons={reasons} selectedReason={reason} onSelectReason={setReason} />
          {!delayedIdReading && (
            <InputWithLabelAndButton
              required
              label={t('idManualInputScreen.ssin')}
              testID={TestIds.ssinInputField.LABEL}
              buttonDisabled={!patientSsin}
              onClickButton={takePatientSsin}
            >
              <SsinFormField inputRef={ssinRef} />
            </InputWithLabelAndButton>
          )}
          {!delayedIdReading && hasCardNumber && (
            <InputWithLabel
              required
              label={t('idManualInputScreen.cardNumber')}
              testID={TestIds.identityValidation.CARDNUMBER_LABEL}
            >
              <CardNumberFormField inputRef={cardNumberRef} documentType={documentType} />
            </InputWithLabel>
          )}
        </FieldScrollView>
        <ButtonBar>
          <SaveButton
            openedVisit={visit}
            entry={{
              identityValidationType: IdentityValidationType.MANUAL,
              documentType,
              reasonManualInput: reason,
              delayedIdReading,
            }}
          />
        </ButtonBar>
      </View>
    </FormProvider>
  );
};

const styles = StyleSheet.create({ label: { fontWeight: 'bold' } });
