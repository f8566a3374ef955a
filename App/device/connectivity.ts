import { addEventListener, configure } from '@react-native-community/netinfo';
import { onAppStateChange } from './appState';
import type { WatchReachability } from './connectivity.types';
import { pollReachability } from './pollReachability';

/**
 * The phone reports changes of its network, but only knows whether the internet is reachable. Our server may be down,
 * or be the only one that a building's network lets through: so only the server itself is asked.
 */
export const watchReachability: WatchReachability = (address, onChange) => {
  configure({ reachabilityShouldRun: () => false });
  const { pollNow, stop } = pollReachability(address, onChange);
  const stopListening = [
    addEventListener(pollNow),
    // Timers stop while the phone sleeps, and a request sent before that may never be answered.
    onAppStateChange(state => state === 'active' && pollNow()),
  ];
  return () => {
    stop();
    stopListening.forEach(end => end());
  };
};
