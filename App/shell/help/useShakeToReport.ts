import { useEffect } from 'react';
import { selectAppLocked } from '#/core/auth/authSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { onShake } from '#/device/shake';
import { i18n } from '#/localisation/i18n';
import { useIsAsking } from '#/ui/components/useIsAsking';
import { useIsSaving } from '#/ui/components/useIsSaving';
import { askToReport } from './askToReport';

/** Asks first: a phone is also shaken by a bag, or a car door. */
export function useShakeToReport() {
  const isLocked = useAppSelector(selectAppLocked);
  const isSaving = useIsSaving();
  const isAsking = useIsAsking();
  const isListening = !isLocked && !isSaving && !isAsking;

  useEffect(() => {
    if (!isListening) {
      return undefined;
    }
    return onShake(() => askToReport(i18n.t('helpScreen.shaken')));
  }, [isListening]);
}
