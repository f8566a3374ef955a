import { addEventListener, configure } from '@react-native-community/netinfo';
import { onAppStateChange } from './appState';
import type { WatchReachability } from './connectivity.types';
import { keepAsking } from './keepAsking';

/**
 * The phone tells when its network changes, but what it says of that network is about the internet: our server may be
 * down, or answer in a building that lets nothing else through. So the server is asked, and nobody else.
 */
export const watchReachability: WatchReachability = (address, onChange) => {
  configure({ reachabilityShouldRun: () => false });
  const { askNow, stop } = keepAsking(address, onChange);
  const stopListening = [
    addEventListener(askNow),
    // Timers stand still while the phone sleeps, and what was on its way then may never come.
    onAppStateChange(state => state === 'active' && askNow()),
  ];
  return () => {
    stop();
    stopListening.forEach(end => end());
  };
};
