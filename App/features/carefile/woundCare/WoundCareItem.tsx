/*
 * Draws one wound as a card: the location as its header, origin and type below it, and a button at
 * the side. The card doesn't navigate by itself; whoever renders it decides through the handler
 * whether the wound can be opened, and without a handler there is no button.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { WoundCondition } from '#/foundation/records/WoundCondition';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { Card } from '#/ui/components/Card';
import { CardHeader } from '#/ui/components/CardHeader';
import { LabelAndValue } from '#/ui/components/LabelAndValue';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { TestIds } from '#/ui/testIds/TestIds';

const { EMPTY_VALUE, ICON_SIZE, SPACING, TOUCH_AREA } = LayoutConstants;

interface Props {
  /**
   * Only the location, cause and identification are read, and each of them may be missing.
   */
  woundCondition: WoundCondition;
  /** Opens the wound's file. */
  onPressIcon?: () => void;
}

/** The card of one wound with its location, origin and type. */
export const WoundCareItem = ({ woundCondition: { location, cause, identification }, onPressIcon }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const ids = TestIds.woundCareContent;
  // Uses || so that an empty text falls back to the placeholder value too, not just a missing one.
  // The result is used twice: as the header and in the button's accessibility label, where it lets
  // a screen reader tell the buttons of several wounds apart.
  const place = location?.codeText || EMPTY_VALUE;
  // The facts behave differently from the location: a missing origin or type takes its label away
  // with it, while a missing location still shows the placeholder value.
  return (
    <Card testID={ids.CARD} style={styles.card}>
      <View style={styles.content}>
        <CardHeader icon={IconType.WOUNDCARE} iconColor={colors.woundCare}>
          {place}
        </CardHeader>
        <View style={styles.facts}>
          {cause?.codeText && (
            <LabelAndValue
              testID={ids.ORIGIN}
              label={t('carePlanScreen.woundcareInfo.woundOrigin')}
              value={cause.codeText}
            />
          )}
          {identification?.codeText && (
            <LabelAndValue
              testID={ids.TYPE}
              label={t('carePlanScreen.woundcareInfo.woundType')}
              value={identification.codeText}
            />
          )}
        </View>
      </View>
      {onPressIcon && (
        <PressableIcon
          icon={IconType.VISIBILITY}
          size={ICON_SIZE.SMALL}
          color={colors.primary}
          accessibilityLabel={`${t('woundCareFileScreen.title')}: ${place}`}
          onPress={onPressIcon}
          style={TOUCH_AREA}
        />
      )}
    </Card>
  );
};

/**
 * The content takes all the width that the button leaves, which keeps the button at the end of the
 * row. Without a button the content fills the card.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center' },
  content: { flex: 1 },
  facts: { marginTop: SPACING.S },
});
