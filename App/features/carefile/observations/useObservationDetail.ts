import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo, useRef, useState } from 'react';

import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { findObservationDetail } from '#/data/observation/observationAsyncThunks';
import { selectObservationsDetail } from '#/data/observation/observationSelectors';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { useConnection } from '#/ui/components/useConnection';
import { createHistoryReader, UNREAD_HISTORY } from './createHistoryReader';

/**
 * The stored history of one code, or of several that are loaded together, newest first. Loads the next page each time
 * the screen gets the focus, and starts again at the first one when the connection is back. Pass several codes as a
 * constant array, because a new array starts a new history.
 */
export const useObservationDetail = (patientResourceId: string, observationCode: string | readonly string[]) => {
  const dispatch = useAppDispatch();
  const canPerformOnline = useCanPerformOnline();
  const { doWhenOnline } = useConnection();
  const [reading, setReading] = useState(UNREAD_HISTORY);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const wasOffline = useRef(false);
  const observationDetails = useAppSelector(state =>
    selectObservationsDetail(state, observationCode, patientResourceId),
  );

  const fetchDetail = useMemo(
    () =>
      createHistoryReader(
        page => dispatch(findObservationDetail({ patientId: patientResourceId, observationCode, page })).unwrap(),
        setReading,
      ),
    [dispatch, patientResourceId, observationCode],
  );
  useFocusEffect(
    useCallback(() => {
      void fetchDetail(canPerformOnline && wasOffline.current);
      wasOffline.current = !canPerformOnline;
    }, [fetchDetail, canPerformOnline]),
  );

  /** Without a message when there is no connection, for when the nurse has saved something. */
  const reload = async () => {
    setIsRefreshing(true);
    await fetchDetail(true);
    setIsRefreshing(false);
  };
  const refresh = () => doWhenOnline(reload);

  return { ...reading, fetchDetail, reload, refresh, isRefreshing, observationDetails };
};
