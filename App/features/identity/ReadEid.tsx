import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { ScrollView, View } from 'react-native';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { IdentityDocumentType } from '#/foundation/codes/IdentityDocumentType';
import { Header } from '#/ui/components/Header';
import { NavigationListItem } from '#/ui/components/NavigationListItem';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

type Props = ScreenProps<typeof Screens.EID>;

/** Which document does the patient show? One press leads on, as each can be typed in only. */
export const ReadEid = ({ route }: Props) => {
  const { visit } = route.params;
  const { t } = useTranslation();
  const { container } = useStyles();
  const navigation = useNavigation();

  const handleCardTypeChanged = (documentType: IdentityDocumentType) => {
    MatomoTracker.trackEvent(AnalyticsCategories.EID, AnalyticsActions.CARD_TYPE, documentType);
    navigation.navigate(Screens.ID_MANUAL_INPUT, { visit, documentType });
  };

  return (
    <View style={container.container}>
      <Header title={t('idCardOptionsScreen.title')} />
      <ScrollView>
        {Object.values(IdentityDocumentType).map((documentType, index) => (
          <NavigationListItem
            key={documentType}
            testID={`${TestIds.optionItem.OPTION_ITEM}${index}`}
            title={t(`documentType.${documentType}`)}
            onPress={() => handleCardTypeChanged(documentType)}
          />
        ))}
      </ScrollView>
    </View>
  );
};
