/*
 * Shows a row with the ways to read a document, each present only if IdentityDocumentUtil allows
 * it for the document type. Barcode and QR code both open the camera scanner, and manual input
 * opens its own screen, all with the same parameters. The chip is different: its icon gets no
 * press handler here, so this component doesn't start a chip reading and passes it neither the
 * visit nor the reason.
 */
import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Screens } from '#/core/navigation/Screens';
import type { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import type { Visit } from '#/foundation/records/Visit';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { IdentityDocumentUtil } from '#/foundation/util/IdentityDocumentUtil';
import { Pressable } from '#/ui/components/Pressable';
import { ReaderConnectionIcon } from '#/ui/components/ReaderConnectionIcon';
import { useAfterRender } from '#/ui/components/useAfterRender';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  documentType: IdentityDocumentType;
  visit: Visit;
  /**
   * Passed on as it is; ReadEid gives none, Identification gives the chosen one.
   */
  manualInputReason?: string;
}

interface OptionProps {
  /**
   * Serves only as the test ID; what a press does is up to onPress.
   */
  type: IdentityValidationType;
  /**
   * Chooses both the picture and, through the iconName translations, the text below it.
   */
  icon: IconType;
  onPress: () => void;
}

/**
 * The hooks inside the JSX run at every render. Putting one behind a condition would break the
 * fixed order of hooks that React relies on.
 */
const Option = ({ type, icon, onPress }: OptionProps) => {
  const { identityValidationIcon, separator, text } = useColors();
  return (
    <Pressable
      role="button"
      testID={type}
      onPress={useAfterRender(onPress)}
      style={[styles.option, { borderColor: separator }]}
    >
      {mapToIcon(icon, LayoutConstants.ICON_SIZE.LARGE, identityValidationIcon)}
      <Text style={[styles.name, { color: text }]}>{useTranslation().t(`iconName.${icon}`)}</Text>
    </Pressable>
  );
};

/** The ways in which a document can be read. */
export const IdentityValidationOptions = ({ documentType, visit, manualInputReason }: Props) => {
  const { t } = useTranslation();
  const { separator } = useColors();
  const navigation = useNavigation();
  // One object for both screens, so that the visit, type and reason reach them alike.
  const identityDocument = { visit, documentType, manualInputReason };
  // The scanner isn't told which of the two options was pressed: it gets the same parameters for a
  // barcode and a QR code.
  const openScanner = () => navigation.navigate(Screens.CAMERA_SCANNER, identityDocument);

  return (
    <View testID={TestIds.identityValidation.OPTIONS} style={styles.row}>
      {IdentityDocumentUtil.canReadChipFor(documentType) && (
        <ReaderConnectionIcon
          testID={IdentityValidationType.CHIP}
          size={LayoutConstants.ICON_SIZE.LARGE}
          style={[styles.option, { borderColor: separator }]}
          name={t('iconName.chip')}
        />
      )}
      {IdentityDocumentUtil.canReadBarCodeFor(documentType) && (
        <Option type={IdentityValidationType.BARCODE} icon={IconType.BAR_CODE} onPress={openScanner} />
      )}
      {IdentityDocumentUtil.canReadQrCodeFor(documentType) && (
        <Option type={IdentityValidationType.QR_CODE} icon={IconType.QR_CODE} onPress={openScanner} />
      )}
      {IdentityDocumentUtil.canInputManuallyFor(documentType) && (
        <Option
          type={IdentityValidationType.MANUAL}
          icon={IconType.TOUCH_APP}
          onPress={() => navigation.navigate(Screens.ID_MANUAL_INPUT, identityDocument)}
        />
      )}
    </View>
  );
};

/**
 * Each option has flex 1, so those shown share the width equally: two get half each, four a
 * quarter.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  option: { flex: 1, alignItems: 'center', borderWidth: 1, paddingVertical: LayoutConstants.SPACING.S },
  name: { ...Typography.fontStyleSmall, textAlign: 'center' },
});
