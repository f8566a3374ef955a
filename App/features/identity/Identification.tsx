/*
 * Shows a screen on which the user picks a document type and a reason, and then a way to read the
 * document. Both choices are local state with a starting value, so the options at the bottom can
 * be used at once. The type decides which options appear and whether the sticker remark shows; the
 * reason travels with the visit to the scanner or to manual input.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import type { ScreenProps } from '#/core/navigation/routes';
import type { Screens } from '#/core/navigation/Screens';
import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { ExecutedVisitManualInputReason, type ManualInputReason } from '#/foundation/codes/ManualInputReason';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { Dropdown } from '#/ui/forms/Dropdown';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { IdentityValidationOptions } from './IdentityValidationOptions';
import { IdVignetteRemark } from './IdVignetteRemark';
import { ManualInputReasons } from './ManualInputReasons';

type Props = ScreenProps<typeof Screens.IDENTIFICATION>;

/** Validates the identity after the day of the visit, with a reason for the delay. */
export const Identification = ({ route }: Props) => {
  const { t } = useTranslation();
  const { container } = useStyles();
  // Never becomes empty: the dropdown's handler ignores a missing choice, and the previous type
  // stays.
  const [documentType, setDocumentType] = useState<IdentityDocumentType>(IdentityDocumentType.EID_CARD);
  // Has the wider type because ManualInputReasons reports any ManualInputReason, although the list
  // offered here holds only those for an executed visit.
  const [reason, setReason] = useState<ManualInputReason>(ExecutedVisitManualInputReason.READ_FORGOTTEN);

  return (
    <View style={container.container}>
      <LogoHeader canGoBack />
      <TitleWithActions headerText={t('identificationScreen.identificationHeader')} />
      <FieldScrollView>
        <Dropdown
          required
          label="eidData.cardType"
          testID={TestIds.identificationScreen.CARD_TYPE_INPUT}
          items={Object.values(IdentityDocumentType).map(type => ({ label: t(`documentType.${type}`), value: type }))}
          value={documentType}
          onPress={type => type && setDocumentType(type)}
        />
        {documentType === IdentityDocumentType.VIGNETTE_BARCODE && <IdVignetteRemark />}
        <ManualInputReasons
          reasons={Object.values(ExecutedVisitManualInputReason)}
          selectedReason={reason}
          onSelectReason={setReason}
        />
      </FieldScrollView>
      <IdentityValidationOptions documentType={documentType} visit={route.params.visit} manualInputReason={reason} />
    </View>
  );
};
