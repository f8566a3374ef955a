import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Screens } from '#/core/navigation/Screens';
import type { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { IdentityValidationType } from '#/foundation/codes/IdentityValidationType';
import type { Visit } from '#/foundation/records/Visit';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { IdentityDocumentUtil } from '#/foundation/util/IdentityDocumentUtil';
import { Pressable } from '#/ui/components/Pressable';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  documentType: IdentityDocumentType;
  visit: Visit;
  manualInputReason?: string;
}

/** The ways in which a document can be read. */
export const IdentityValidationOptions = ({ documentType, visit, manualInputReason }: Props) => {
  const { t } = useTranslation();
  const { identityValidationIcon, separator } = useColors();
  const { text } = useStyles();
  const navigation = useNavigation();
  const openManualInput = () =>
    navigation.navigate(Screens.ID_MANUAL_INPUT, { visit, documentType, manualInputReason });

  return (
    <View testID={TestIds.identityValidation.OPTIONS} style={styles.row}>
      {IdentityDocumentUtil.canInputManuallyFor(documentType) && (
        <Pressable
          role="button"
          testID={IdentityValidationType.MANUAL}
          onPress={openManualInput}
          style={[styles.option, { borderColor: separator }]}
        >
          {mapToIcon(IconType.TOUCH_APP, LayoutConstants.ICON_SIZE.LARGE, identityValidationIcon)}
          <Text style={text.value}>{t('idManualInputScreen.title')}</Text>
        </Pressable>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  option: { flex: 1, alignItems: 'center', borderWidth: 1, paddingVertical: LayoutConstants.SPACING.S },
});
