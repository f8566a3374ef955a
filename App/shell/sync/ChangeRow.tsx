/*
 * Draws one row of the sync screen: the texts of a change or file, with an optional button to open
 * its record and an optional icon to delete it. It keeps no state; which parts appear follows from
 * the props that are given. An error makes the row a refused one, which also changes the question
 * asked before deleting.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Button } from '#/ui/components/Button';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { useStyles } from '#/ui/styles/useStyles';

const { ICON_SIZE, SPACING, TOUCH_AREA } = LayoutConstants;

interface Props {
  /**
   * Says what kind of change it is, while `name` tells which one.
   */
  title: string;
  /** The patient or file that it is about. */
  name?: string;
  /**
   * Besides being shown, it selects the texts about removing something refused instead of
   * something still waiting.
   */
  error?: string;
  /** What the nurse had entered. */
  input?: string;
  /** Opens the record, which still has that input. */
  onOpen?: () => void;
  /** Called once the nurse has confirmed. */
  onDelete?: () => void;
}

/** A change or file that the server doesn't have yet, or has refused. */
export const ChangeRow = ({ title, name, error, input, onOpen, onDelete }: Props) => {
  const { t } = useTranslation();
  const { text } = useStyles();
  const { separator } = useColors();
  // Used twice: as the title of the alert, and at the start of the icon's accessibility label.
  // There the title and name follow it, so that a screen reader can tell the delete icons of
  // several rows apart.
  const question = t(error ? 'syncScreen.removeRefusedTitle' : 'syncScreen.removeQueueObjectTitle');
  return (
    <View style={[styles.row, { borderTopColor: separator }]}>
      <View style={styles.texts}>
        <Text style={[text.value, styles.title]}>{title}</Text>
        {name && <Text style={text.value}>{name}</Text>}
        {error && <Text style={text.error}>{error}</Text>}
        {input && (
          <Text selectable style={text.value}>
            {input}
          </Text>
        )}
        {onOpen && (
          <Button styleType="flexible" actionType="secondary" title={t('syncScreen.openVisit')} onPress={onOpen} />
        )}
      </View>
      {onDelete && (
        <PressableIcon
          icon={IconType.DELETE}
          size={ICON_SIZE.SMALL}
          accessibilityLabel={`${question}: ${[title, name].filter(Boolean).join(', ')}`}
          shouldTriggerDiscardChangesAlert
          discardAlertTitle={question}
          discardAlertMessage={t(error ? 'syncScreen.removeRefusedMessage' : 'syncScreen.removeQueueObjectMessage')}
          onPress={onDelete}
          style={TOUCH_AREA}
        />
      )}
    </View>
  );
};

/**
 * `flex: 1` gives the texts the width that the icon leaves, so long input wraps instead of pushing
 * the icon off the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 60, paddingLeft: SPACING.M, borderTopWidth: 1 },
  texts: { flex: 1, gap: SPACING.XS, paddingVertical: SPACING.S, paddingRight: SPACING.M },
  title: { ...Typography.fontStyleHeader4, fontWeight: 'bold' },
});
