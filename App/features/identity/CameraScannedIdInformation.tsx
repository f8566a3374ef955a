import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { ScreenProps } from '#/core/navigation/routes';
import type { Screens } from '#/core/navigation/Screens';
import { EID_CARD_NUMBER_PREFIXES, IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import { DelayedVisitManualInputReason, type ManualInputReason } from '#/foundation/codes/ManualInputReason';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { CardNumberValidator } from '#/foundation/util/CardNumberValidator';
import { DateUtil } from '#/foundation/util/DateUtil';
import { IdentityDocumentUtil } from '#/foundation/util/IdentityDocumentUtil';
import { SsinUtil } from '#/foundation/util/SsinUtil';
import { Divider } from '#/ui/components/Divider';
import { LabelAndValue } from '#/ui/components/LabelAndValue';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { Dropdown } from '#/ui/forms/Dropdown';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { useFormGuard } from '#/ui/forms/useFormGuard';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { CardNumberInputField } from './CardNumberInputField';
import { IdVignetteRemark } from './IdVignetteRemark';
import { ManualInputReasons } from './ManualInputReasons';
import { SaveIdDataButton } from './SaveIdDataButton';

type Props = ScreenProps<typeof Screens.CAMERA_SCANNED_ID_INFORMATION>;

const ids = TestIds.identityValidation;

/** Adds the "B" that is printed on a foreigner's card but may be missing in its code. */
const completeNumber = (documentType: IdentityDocumentType, cardNumber = '') =>
  documentType === IdentityDocumentType.FOREIGNER_CARD && /^\d{9}$/.test(cardNumber) ? `B${cardNumber}` : cardNumber;

/** Shows the scanned data and asks for what the code doesn't contain. */
export const CameraScannedIdInformation = ({ route, navigation }: Props) => {
  const { visit, documentType, identityValidationType, manualInputReason, ssin } = route.params;
  const cardNumber = completeNumber(documentType, route.params.cardNumber);
  const { t } = useTranslation();
  const { container } = useStyles();
  const [prefix, setPrefix] = useState<string>();
  const [typedNumber, setTypedNumber] = useState('');
  const [lateReason, setLateReason] = useState<ManualInputReason>();

  const goBack = useFormGuard(() => Boolean(prefix || typedNumber || lateReason), navigation.goBack);

  const isLate = DateUtil.isDateInPast(visit.date);
  const lacksPrefix =
    documentType === IdentityDocumentType.EID_CARD && identityValidationType === IdentityValidationType.BARCODE;
  const lacksNumber = !cardNumber && IdentityDocumentUtil.hasCardNumber(documentType);
  const isComplete =
    (!isLate || lateReason !== undefined) &&
    (!lacksPrefix || prefix !== undefined) &&
    (!lacksNumber || CardNumberValidator.isValidCardNumber(typedNumber, documentType));

  return (
    <View style={container.container}>
      <LogoHeader canGoBack onBack={goBack} />
      <TitleWithActions headerText={t('cameraScannedIdInformationScreen.title')} />
      <FieldScrollView>
        <LabelAndValue
          testID={ids.CARD_TYPE}
          label={t('eidData.cardType')}
          labelStyle={styles.label}
          value={t(`documentType.${documentType}`)}
        />
        {documentType === IdentityDocumentType.VIGNETTE_BARCODE && (
          <>
            <IdVignetteRemark />
            <Divider style={styles.divider} />
          </>
        )}
        {isLate && (
          <ManualInputReasons
            reasons={Object.values(DelayedVisitManualInputReason)}
            selectedReason={lateReason}
            onSelectReason={setLateReason}
          />
        )}
        <LabelAndValue
          testID={ids.SSIN}
          label={t('eidData.ssin')}
          labelStyle={styles.label}
          value={SsinUtil.formatSSIN(ssin)}
        />
        {lacksPrefix && (
          <Dropdown
            required
            showEmptyLabel
            placeholder=""
            label="eidData.cardPrefix"
            testID={ids.PREFIX_INPUT}
            items={EID_CARD_NUMBER_PREFIXES.map(value => ({ label: value, value }))}
            value={prefix}
            onPress={setPrefix}
          />
        )}
        {!!cardNumber && (
          <LabelAndValue
            testID={ids.CARDNUMBER}
            label={t('eidData.cardNumber')}
            labelStyle={styles.label}
            value={cardNumber}
          />
        )}
        {lacksNumber && (
          <InputWithLabel required label={t('idManualInputScreen.cardNumber')} testID={ids.CARDNUMBER_LABEL}>
            <CardNumberInputField
              testID={ids.CARDNUMBER_INPUT}
              documentType={documentType}
              value={typedNumber}
              onValueChange={setTypedNumber}
            />
          </InputWithLabel>
        )}
      </FieldScrollView>
      <ButtonBar>
        <SaveIdDataButton
          openedVisit={visit}
          entry={{
            identityValidationType: isLate ? IdentityValidationType.MANUAL : identityValidationType,
            documentType,
            ssin,
            cardNumber: cardNumber ? `${prefix ?? ''}${cardNumber}` : typedNumber,
            reasonManualInput: isLate ? lateReason : manualInputReason,
          }}
          disabled={!isComplete}
        />
      </ButtonBar>
    </View>
  );
};

const styles = StyleSheet.create({
  // Bold, like the labels of the input fields.
  label: { fontWeight: 'bold' },
  divider: { marginVertical: LayoutConstants.SPACING.S },
});
