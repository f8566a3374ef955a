import { useRef, useState, type ComponentRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View, type TextInput } from 'react-native';

import type { ScreenProps } from '#/core/navigation/routes';
import type { Screens } from '#/core/navigation/Screens';
import { usePatient } from '#/data/patient/usePatient';
import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import { IdentityDocumentUtil } from '#/foundation/util/IdentityDocumentUtil';
import { Header } from '#/ui/components/Header';
import { LabelAndValue } from '#/ui/components/LabelAndValue';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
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

export const IdManualInput = ({ route }: Props) => {
  const { visit, documentType, delayedIdReading = false, manualInputReason, cardNumber: readNumber } = route.params;
  const { t } = useTranslation();
  const { container } = useStyles();
  const ssinRef = useRef<ComponentRef<typeof TextInput>>(null);
  const cardNumberRef = useRef<ComponentRef<typeof TextInput>>(null);
  const patientSsin = usePatient(visit.patient.resourceId, true, visit.patient)?.ssin ?? '';
  const [knownSsin, setKnownSsin] = useState(patientSsin);
  const [ssin, setSsin] = useState(patientSsin);
  const [cardNumber, setCardNumber] = useState(readNumber);
  const reasons = getManualInputReasons(documentType, delayedIdReading);
  // Where there is but one, she needn't choose.
  const [reason, setReason] = useState(manualInputReason ?? (reasons.length === 1 ? reasons[0] : undefined));
  const hasCardNumber = IdentityDocumentUtil.hasCardNumber(documentType);

  if (patientSsin !== knownSsin) {
    setKnownSsin(patientSsin);
    setSsin(patientSsin || ssin);
  }

  const entry: IdentityEntry = {
    identityValidationType: IdentityValidationType.MANUAL,
    documentType,
    ssin,
    cardNumber,
    reasonManualInput: reason,
    delayedIdReading,
  };

  const takePatientSsin = () => {
    setSsin(patientSsin);
    if (hasCardNumber) {
      cardNumberRef.current?.focus();
    } else {
      ssinRef.current?.blur();
    }
  };

  return (
    <View style={container.container}>
      <Header title={t(delayedIdReading ? 'idManualInputScreen.delayedTitle' : 'idManualInputScreen.title')} />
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
            <SsinInputField inputRef={ssinRef} ssin={ssin} onSsinChange={setSsin} />
          </InputWithLabelAndButton>
        )}
        {!delayedIdReading && hasCardNumber && (
          <InputWithLabel
            required
            label={t('idManualInputScreen.cardNumber')}
            testID={TestIds.identityValidation.CARDNUMBER_LABEL}
          >
            <CardNumberInputField
              testID={TestIds.identityValidation.CARDNUMBER_INPUT}
              inputRef={cardNumberRef}
              documentType={documentType}
              value={cardNumber}
              onValueChange={setCardNumber}
            />
          </InputWithLabel>
        )}
      </FieldScrollView>
      <ButtonBar>
        <SaveIdDataButton openedVisit={visit} entry={entry} disabled={!reason || Boolean(findEntryError(entry))} />
      </ButtonBar>
    </View>
  );
};

const styles = StyleSheet.create({ label: { fontWeight: 'bold' } });
