import { useEffect, type ReactNode } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { navigationRef } from '#/core/navigation/NavigationService';
import { reportUserActivity } from '#/device/userActivity';
import { isFeedbackLocked } from '#/foundation/feedback/feedbackLock';
import { reportMove } from '#/foundation/feedback/moves';
import { isSaving, subscribeToSaving } from '#/foundation/feedback/saving';
import { hideTouchedMessage } from '#/ui/components/FlashMessageHost';
import { TapGuard } from '#/ui/components/TapGuard';

/** Who has to wait for a save presses again. */
const AFTER_WAITING_MS = 600;

const handleTouch = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): boolean => {
  reportUserActivity();
  hideTouchedMessage(pageX, pageY);
  // `SavingLayer` also keeps touches from the controls, but appears a moment later.
  return isSaving() && !isFeedbackLocked();
};

/** Reports each touch, hides the message that it hits, and guards what a new screen or the end of a save puts there. */
export const TouchWatch = ({ children }: { children: ReactNode }) => {
  useEffect(() => {
    let screen: string | undefined;
    const stopWatchingScreens = navigationRef.addListener('state', () => {
      const opened = navigationRef.getCurrentRoute()?.key;
      if (opened !== screen) {
        screen = opened;
        reportMove();
      }
    });
    let wasSaving = false;
    const stopWatchingSaves = subscribeToSaving(() => {
      // While locked, she enters her PIN.
      if (wasSaving && !isSaving() && !isFeedbackLocked()) {
        reportMove(AFTER_WAITING_MS);
      }
      wasSaving = isSaving();
    });
    return () => {
      stopWatchingScreens();
      stopWatchingSaves();
    };
  }, []);
  return <TapGuard onTouch={handleTouch}>{children}</TapGuard>;
};
