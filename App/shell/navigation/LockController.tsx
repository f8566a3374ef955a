import {
  CommonActions,
  type NavigationHelpers,
  type ParamListBase,
  type StackNavigationState,
} from '@react-navigation/native';
import { subHours } from 'date-fns/subHours';
import { useEffect, useRef, type ReactNode } from 'react';
import { Keyboard } from 'react-native';
import { selectAppLocked } from '#/core/auth/authSelectors';
import type { Routes } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { useAppSelector, useAppStore } from '#/core/store/hooks';
import { windowClosed } from '#/data/workList/visitSlice';
import { setSelectedDate } from '#/data/workList/workListActions';
import { selectVisitCountByStatus } from '#/data/workList/workListSelectors';
import { VisitStatus } from '#/foundation/codes/VisitStatus';
import { dropFeedback, lockFeedback, releaseFeedback } from '#/foundation/feedback/feedbackLock';
import { isSaving } from '#/foundation/feedback/saving';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { isLockOpen, leaveLock, openLock } from './lockRouter';

interface Props {
  state: StackNavigationState<ParamListBase>;
  navigation: Pick<NavigationHelpers<ParamListBase>, 'dispatch'>;
  children: ReactNode;
}

/** After midnight, she may still be in an evening visit. */
const DAY_ENDS_AT = 4;

const openTabs = CommonActions.reset({ index: 0, routes: [{ name: Screens.BOTTOM_TAB_NAVIGATOR }] });

/**
 * Opens the lock screens whenever `auth.locked` is set, and closes them when it is released. The first unlock of a day
 * leads to today's worklist, unless what she pressed yesterday is still being saved, or asks something first. So does the
 * unlock after she has locked the app herself.
 */
export const LockController = ({ state, navigation, children }: Props) => {
  const { dispatch, getState } = useAppStore();
  const locked = useAppSelector(selectAppLocked);
  /** Her day at the last unlock, and the one whose visits were listed. */
  const last = useRef<{ day: string; list: string }>(undefined);
  const isOpen = isLockOpen(state);
  const lock = state.routes.find(({ name }) => name === Screens.LOCKED);
  const startsAnew = (lock?.params as Routes['Locked'])?.startsAnew;

  useEffect(() => {
    if (locked) {
      Keyboard.dismiss();
      lockFeedback();
    } else {
      releaseFeedback();
    }
  }, [locked]);
  useEffect(() => {
    if (locked) {
      if (!isOpen) {
        navigation.dispatch(openLock);
      }
      return;
    }
    const day = DateFormatter.formatToInternationalDate(subHours(new Date(), DAY_ENDS_AT));
    // After midnight, the evening's list only while it has something left to do.
    const isUnfinished = selectVisitCountByStatus(getState(), day, [VisitStatus.PLANNED]) > 0;
    const list = isUnfinished ? day : DateFormatter.formatToInternationalDate();
    const former = last.current;
    last.current = { day, list };
    if (startsAnew || former?.day !== day || former.list !== list) {
      dispatch(setSelectedDate(list));
    }
    if (isOpen) {
      navigation.dispatch(leaveLock);
      if ((startsAnew || (former && former.day !== day)) && !isSaving()) {
        // First, so that closing an open visit doesn't remove its draft.
        dispatch(windowClosed());
        navigation.dispatch(openTabs);
        dropFeedback();
      }
    }
  }, [locked, isOpen, startsAnew, navigation, dispatch, getState]);

  return children;
};
