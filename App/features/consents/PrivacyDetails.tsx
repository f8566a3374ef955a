import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { AccessRight } from '#/core/accessRights/AccessRight';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { VisibleWhenPatientAccess } from '#/features/patient/VisibleWhenPatientAccess';
import { announced } from '#/ui/components/announced';
import { Button } from '#/ui/components/Button';
import { useStyles } from '#/ui/styles/useStyles';
import { ConsentSection } from './ConsentSection';
import type { PrivacyState } from './usePrivacyRecord';

export interface PrivacyAction {
  type: 'REGISTER' | 'REVOKE';
  checkList: readonly AccessRight[];
  testID: string;
  disabled?: boolean;
}

interface Props extends Omit<ComponentProps<typeof ConsentSection>, 'isLoading'> {
  title?: string;
  state: PrivacyState;
  action?: PrivacyAction;
  onPress: (type: PrivacyAction['type']) => void;
}

/** The status of a consent or link, with the button that changes it. */
export const PrivacyDetails = ({ title, state, action, onPress, ...section }: Props) => {
  const { t } = useTranslation();
  const { text } = useStyles();
  const isRegistration = action?.type === 'REGISTER';
  const isChanging = state.registering || state.revoking;
  // Until the first answer, it is unknown whether to offer registering or revoking.
  const isActionUnknown = state.loading && !state.isKnown;
  return (
    <View style={styles.block}>
      {title && (
        <Text role="heading" style={[text.value, styles.title]}>
          {title}
        </Text>
      )}
      <ConsentSection {...section} isLoading={state.loading || isChanging} />
      {state.error && (
        <Text {...announced} style={text.fieldError}>
          {state.error}
        </Text>
      )}
      {action && (
        <VisibleWhenPatientAccess checkList={action.checkList}>
          <Button
            testID={action.testID}
            title={t(isRegistration ? 'privacy.informedConsent.registerConfirmation.submit' : 'privacy.revoke')}
            actionType={isRegistration ? 'primary' : 'secondary'}
            disabled={action.disabled || isActionUnknown}
            loading={isChanging}
            unavailableOffline
            onPress={() => onPress(action.type)}
          />
        </VisibleWhenPatientAccess>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { gap: LayoutConstants.SPACING.S, marginBottom: LayoutConstants.SPACING.L },
  title: { fontWeight: 'bold' },
});
