import { useTranslation } from 'react-i18next';
import type { Biometry } from '#/device/biometrics.types';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Button } from '#/ui/components/Button';
import { EnterBiometricsModal } from './EnterBiometricsModal';
import { Pin } from './Pin';
import { PinPage } from './PinPage';

interface Props {
  loaded: boolean;
  isLeaving: boolean;
  isChangePinFlow: boolean;
  onUnlockCallback: (kind: 'PIN' | Biometry) => void;
  onPressLogout: () => void;
}

export const EnterPin = ({ loaded, isLeaving, isChangePinFlow, onUnlockCallback, onPressLogout }: Props) => {
  const { t } = useTranslation();
  return (
    <PinPage>
      <Pin status="enter" finishProcess={() => onUnlockCallback('PIN')}>
        {!isChangePinFlow && (
          <Button
            title={t('settingsScreen.deleteUser')}
            styleType="fullWidth"
            actionType="warning"
            containerStyle={{ marginVertical: LayoutConstants.SPACING.NONE }}
            loading={isLeaving}
            onPress={onPressLogout}
          />
        )}
      </Pin>
      {loaded && <EnterBiometricsModal onSuccess={onUnlockCallback} />}
    </PinPage>
  );
};
