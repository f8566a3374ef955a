/*
 * Shows the wounds as cards in the order they are given. Pressing a card's icon opens the details
 * screen with the whole wound in its params, so that screen needs no lookup to show it. An empty
 * array leaves just the padded container, without a message.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { Screens } from '#/core/navigation/Screens';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { keyExtractor } from '#/foundation/util/keyExtractor';
import { WoundCareItem } from './WoundCareItem';

interface Props {
  patientResourceId: string;
  woundConditions: WoundCondition[];
  /** The id of the care plan. */
  resourceId: string;
}

/** The wounds of a care plan. Each opens its file. */
export const WoundCareList = ({ patientResourceId, woundConditions, resourceId }: Props) => {
  const navigation = useNavigation();
  // The care plan's id travels on as carePlanResourceId. The details screen loads the care plan
  // with it, and falls back to it for the form when the wound names no care plan itself.
  return (
    <View style={styles.list}>
      {woundConditions.map((woundCondition, index) => (
        <WoundCareItem
          key={keyExtractor(woundCondition, index)}
          woundCondition={woundCondition}
          onPressIcon={() =>
            navigation.navigate(Screens.WOUNDCARE_DETAILS, {
              patientResourceId,
              woundCondition,
              carePlanResourceId: resourceId,
            })
          }
        />
      ))}
    </View>
  );
};

/**
 * The gap applies only between cards; the padding sets the distance to the edges.
 */
const styles = StyleSheet.create({
  list: { gap: LayoutConstants.SPACING.S, padding: LayoutConstants.SPACING.M },
});
