import type { NavigationHelpers, ParamListBase, StackNavigationState } from '@react-navigation/native';
import { useEffect, type ReactNode } from 'react';
import { Keyboard } from 'react-native';
import { selectAppLocked } from '#/core/auth/authSelectors';
import { useAppSelector } from '#/core/store/hooks';
import { hideFlashMessage } from '#/device/flashMessages';
import { dropFeedback, lockFeedback, releaseFeedback } from '#/foundation/feedback/feedbackLock';
import { isLockOpen, leaveLock, openLock } from './lockRouter';

interface Props {
  state: StackNavigationState<ParamListBase>;
  navigation: Pick<NavigationHelpers<ParamListBase>, 'dispatch'>;
  children: ReactNode;
}

/** Opens the lock screens whenever `auth.locked` is set, and closes them when it is released. */
export const LockController = ({ state, navigation, children }: Props) => {
  const locked = useAppSelector(selectAppLocked);
  const isOpen = isLockOpen(state);

  useEffect(() => {
    if (locked) {
      Keyboard.dismiss();
      hideFlashMessage();
      lockFeedback();
    } else {
      releaseFeedback();
    }
  }, [locked]);
  useEffect(() => dropFeedback, []);
  useEffect(() => {
    if (locked && !isOpen) {
      navigation.dispatch(openLock);
    } else if (!locked && isOpen) {
      navigation.dispatch(leaveLock);
    }
  }, [locked, isOpen, navigation]);

  return children;
};
