/*
 * Shows a delete button and, when something prevents the deletion, disables it and explains the
 * reason below.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import type { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { Button } from '#/ui/components/Button';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  /** Why the record can't be deleted. Disables the button. */
  obstacle?: ErrorMessageKey;
  /**
   * Runs directly on the press: no confirmation is asked for here, so the caller has to see to
   * that.
   */
  onPress: () => void;
  testID: string;
}

/**
 * Leaving out the obstacle is what enables the button.
 */
export const DeleteButton = ({ obstacle, onPress, testID }: Props) => {
  const { t } = useTranslation();
  const { text } = useStyles();
  return (
    <>
      <Button
        testID={testID}
        title={t('delete')}
        actionType="error"
        disabled={obstacle !== undefined}
        onPress={onPress}
      />
      {obstacle && <Text style={[text.value, styles.obstacle]}>{getErrorMessage(obstacle)}</Text>}
    </>
  );
};

const styles = StyleSheet.create({ obstacle: { textAlign: 'center' } });
