import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { selectConnected } from '#/core/connection/connectionSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { Button } from './Button';
import { ListEmptyComponent } from './ListEmptyComponent';

const { ICON_SIZE, SPACING, TOUCH_SIZE } = LayoutConstants;

interface Props {
  /** What could not be loaded, already translated. */
  message?: string;
  onRetry: () => void;
  /** A single row, for one section of a screen. */
  inline?: boolean;
}

/** Shown when data could not be loaded. An empty list would suggest that there are no records. */
export const LoadFailed = ({ message, onRetry, inline = false }: Props) => {
  const { t } = useTranslation();
  const { error } = useColors();
  const { text } = useStyles();
  // Being offline isn't an error, and retrying would be useless.
  const isOffline = useAppSelector(selectConnected) === false;
  const icon = isOffline ? IconType.OFFLINE : IconType.ALERT;
  const iconColor = isOffline ? undefined : error;
  const label = isOffline ? getErrorMessage(ErrorMessageKey.OFFLINE) : (message ?? t('loadFailed'));
  const button = isOffline ? undefined : { title: t('refresh'), onPress: onRetry };
  if (!inline) {
    return <ListEmptyComponent icon={icon} iconColor={iconColor} label={label} button={button} />;
  }
  return (
    <View style={styles.line}>
      {mapToIcon(icon, ICON_SIZE.SMALL, iconColor)}
      <Text style={[text.value, styles.label]}>{label}</Text>
      {button && <Button {...button} styleType="flexible" containerStyle={styles.button} />}
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: SPACING.S, padding: SPACING.M },
  label: { flex: 1 },
  button: { minHeight: TOUCH_SIZE, marginVertical: SPACING.NONE },
});
