/*
 * Shows the stool scale as a list and hands the chosen item to the caller through the route
 * parameter `onPress`. `mapSearchResults` turns each item into a label, which gives the
 * description and marks the selected row. The picture and the chosen item are found by position,
 * so `list` must be in the order of the types.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import type { ScreenProps } from '#/core/navigation/routes';
import { i18n, type TranslationKey } from '#/localisation/i18n';
import { Images } from '#/ui/images/Images';
import { ScreenHeader } from '#/ui/components/ScreenHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { OptionList } from '#/ui/forms/OptionList';
import { useStyles } from '#/ui/styles/useStyles';

/**
 * Builds a translation key from the label: `Type 3` becomes `type3`. A label without a translation
 * gets no description.
 */
const getDescription = (label: string): string | undefined => {
  const key = `bristolListScreen.descriptions.${label.toLowerCase().replace(' ', '')}`;
  return i18n.exists(key) ? i18n.t(key as TranslationKey) : undefined;
};

/** The screen `BRISTOL_OPTION_LIST`: a stool scale with a picture and a description for each type. */
export const BristolOptionList = ({ navigation, route }: ScreenProps<'BristolOptionList'>) => {
  const { t } = useTranslation();
  const { container } = useStyles();
  const { patientResourceId, list, mapSearchResults, selected, onPress } = route.params;
  // Mapped once, when the screen opens, so the labels stay the same through later renders.
  const [labels] = useState(() => list.map(mapSearchResults));
  // `Object.values` keeps the order in which the keys were written, so index 0 is `type1`. An
  // eighth row would have no picture.
  const pictures = Object.values(Images.bristol);

  return (
    <View style={container.container}>
      <ScreenHeader patientResourceId={patientResourceId} onBack={() => navigation.goBack()} showEidConnection />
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
        // The caller closes this screen. At a double tap, it would also close the screen below.
        onPress={index => navigation.isFocused() && onPress?.(list[index])}
      />
    </View>
  );
};
