import { useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { i18n, type TranslationKey } from '#/localisation/i18n';
import { Images } from '#/ui/images/Images';
import { ScreenHeader } from '#/ui/components/ScreenHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { OptionList } from '#/ui/forms/OptionList';
import { useStyles } from '#/ui/styles/useStyles';

export interface BristolOptionListParams<Option> {
  patientResourceId?: string;
  /** The stool types in their order, each with the picture at its place. */
  list: readonly Option[];
  /** An option's label, such as "Type 4". */
  mapSearchResults: (option: Option) => string;
  /** The label of the present choice. */
  selected?: string;
  /** Also closes the screen. */
  onPress?: (option: Option) => void;
}

const getDescription = (label: string): string | undefined => {
  const key = `bristolListScreen.descriptions.${label.toLowerCase().replace(' ', '')}`;
  return i18n.exists(key) ? i18n.t(key as TranslationKey) : undefined;
};

/** The screen of `BRISTOL_OPTION_LIST`: the stool scale with a picture and a description for each type. */
export const BristolOptionList = <Option,>() => {
  const { t } = useTranslation();
  const { container } = useStyles();
  const navigation = useNavigation();
  const { patientResourceId, list, mapSearchResults, selected, onPress } = useRoute()
    .params as BristolOptionListParams<Option>;
  const [labels] = useState(() => list.map(mapSearchResults));
  const pictures = Object.values(Images.bristol);

  return (
    <View style={container.container}>
      <ScreenHeader patientResourceId={patientResourceId} onBack={() => navigation.goBack()} />
      <TitleWithActions
        headerText={t('bristolListScreen.headerTitle')}
        subHeaderText={t('bristolListScreen.headerSubtitle')}
      />
      <OptionList
        rows={labels.map((text, index) => ({
          text,
          description: getDescription(text),
          imageSource: pictures[index],
          isSelected: text === selected,
        }))}
        onPress={index => onPress?.(list[index] as Option)}
      />
    </View>
  );
};
