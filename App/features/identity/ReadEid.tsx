/*
 * Shows the list of document types and, below it, the ways to read the chosen one. A press is
 * tracked first; then a type with nothing to read opens manual input at once, while another type
 * becomes the chosen one and determines the remark and the options. The visit from the route goes
 * along on both paths.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Header } from '#/ui/components/Header';
import { OptionList } from '#/ui/forms/OptionList';
import { useStyles } from '#/ui/styles/useStyles';
import { IdentityValidationOptions } from './IdentityValidationOptions';
import { IdVignetteRemark } from './IdVignetteRemark';

type Props = ScreenProps<typeof Screens.EID>;

/**
 * The rows are made from this array and a press looks up its type by index, so both must use the
 * same order.
 */
const TYPES = Object.values(IdentityDocumentType);

const hasNothingToRead = (type: IdentityDocumentType) =>
  type === IdentityDocumentType.NONE || type === IdentityDocumentType.ATTEST_LOST_DOCUMENT;

/** Asks which document the patient shows and how to read it. */
export const ReadEid = ({ route }: Props) => {
  const { visit } = route.params;
  const { t } = useTranslation();
  const { container } = useStyles();
  const navigation = useNavigation();
  // NONE and ATTEST_LOST_DOCUMENT never end up here, as they open another screen instead. Back
  // from there, the list still marks the type chosen before.
  const [chosenType, setChosenType] = useState<IdentityDocumentType>(IdentityDocumentType.EID_CARD);

  const handleCardTypeChanged = (documentType: IdentityDocumentType) => {
    // Comes before the branch, so that types which leave this screen are counted too.
    MatomoTracker.trackEvent(AnalyticsCategories.EID, AnalyticsActions.CARD_TYPE, documentType);
    if (hasNothingToRead(documentType)) {
      // Without a reason in the parameters, the next screen starts with none, unless just one
      // applies.
      navigation.navigate(Screens.ID_MANUAL_INPUT, { visit, documentType });
    } else {
      setChosenType(documentType);
    }
  };

  return (
    <View style={container.container}>
      <Header title={t('idCardOptionsScreen.title')} />
      <View style={styles.list}>
        <OptionList
          rows={TYPES.map(type => ({ text: `documentType.${type}`, isSelected: type === chosenType }))}
          onPress={index => handleCardTypeChanged(TYPES[index]!)}
        />
      </View>
      {chosenType === IdentityDocumentType.VIGNETTE_BARCODE && (
        <View style={[container.column, styles.remark]}>
          <IdVignetteRemark />
        </View>
      )}
      <IdentityValidationOptions documentType={chosenType} visit={visit} />
    </View>
  );
};

/**
 * The list takes the height that is left, which keeps the remark and the options at the bottom.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  remark: { paddingHorizontal: LayoutConstants.SPACING.M, paddingBottom: LayoutConstants.SPACING.S },
});
