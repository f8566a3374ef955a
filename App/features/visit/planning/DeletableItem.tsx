/*
 * Shows one entry of a list as a card: a label with a delete button beside it, then the
 * description lines, then the validation messages. It keeps no state of its own and doesn't know
 * the list it belongs to, so deleting means handing `index` back to the parent. The button's
 * accessibility label joins the label and the descriptions, so that entries with the same label
 * also sound different.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { whileSaving } from '#/foundation/feedback/saving';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { Card } from '#/ui/components/Card';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import type { ValidationMessage } from '#/features/visit/interventions/InterventionValidationUtil';

const { ICON_SIZE, SPACING, TOUCH_AREA } = LayoutConstants;

interface Props {
  label: string;
  /** Tell this item from others with the same label. */
  descriptions: readonly string[];
  /**
   * Position in the parent's list as it was rendered. It is returned unchanged to `onDelete`.
   */
  index: number;
  /**
   * Called through `whileSaving` within an async function, so an exception thrown here becomes a
   * rejected promise.
   */
  onDelete: (index: number) => void;
  /**
   * Level 'WARNING' gets the warning style, every other level the error style. The text is also
   * the React key, so the messages of one item must differ.
   */
  warnings?: readonly ValidationMessage[];
  /**
   * Appended to the fixed ids of the label and of the delete button.
   */
  testID?: string;
}

export const DeletableItem = ({ label, descriptions, index, onDelete, warnings = [], testID = '' }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { text } = useStyles();
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <Text testID={`${TestIds.deletableItem.LABEL}${testID}`} style={[text.value, styles.label]}>
          {label}
        </Text>
        <PressableIcon
          testID={`${TestIds.deletableItem.DELETE}${testID}`}
          accessibilityLabel={`${t('visitForm.deleteIntervention')}: ${[label, ...descriptions].join(', ')}`}
          icon={IconType.CLOSE}
          size={ICON_SIZE.XS}
          color={colors.secondaryText}
          onPress={() => void whileSaving(async () => onDelete(index))}
          style={TOUCH_AREA}
        />
      </View>
      {descriptions.map((description, line) => (
        <Text key={line} style={[text.value, text.medication, styles.line]}>
          {description}
        </Text>
      ))}
      {warnings.map(({ level, message }) => (
        <Text key={message} style={[level === 'WARNING' ? text.warning : text.error, styles.line]}>
          {message}
        </Text>
      ))}
    </Card>
  );
};

const styles = StyleSheet.create({
  card: { paddingVertical: SPACING.NONE, paddingRight: SPACING.NONE },
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, paddingVertical: SPACING.S },
  line: { paddingRight: SPACING.M, paddingBottom: SPACING.S },
});
