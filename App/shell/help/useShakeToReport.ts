import { useEffect, useState } from 'react';
import { selectAppLocked } from '#/core/auth/authSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { onShake } from '#/device/shake';
import { i18n } from '#/localisation/i18n';
import { askToReport } from './askToReport';

/** Asks first: a phone is also shaken by a bag, or a car door. */
export function useShakeToReport() {
  const isLocked = useAppSelector(selectAppLocked);
  const isSaving = useAppSelector(({ sync }) => sync.sending.length > 0);
  const [isAsked, setIsAsked] = useState(false);
  const isListening = !isLocked && !isSaving && !isAsked;

  useEffect(() => {
    if (!isListening) {
      return undefined;
    }
    return onShake(() => {
      setIsAsked(true);
      askToReport(i18n.t('helpScreen.shaken'), () => setIsAsked(false));
    });
  }, [isListening]);
}
