import { addEventListener, configure } from '@react-native-community/netinfo';
import type { WatchReachability } from './connectivity.types';

const PROBE_INTERVAL_MS = 5_000;

export const watchReachability: WatchReachability = (address, onChange) => {
  // Configuring drops all earlier listeners, so it can't be left to another place that may run later.
  configure({
    reachabilityUrl: address,
    reachabilityMethod: 'GET',
    reachabilityTest: async response => response.status === 200,
    reachabilityShortTimeout: PROBE_INTERVAL_MS,
    // While all is well the usual minute between two probes would hide a server that went away.
    reachabilityLongTimeout: PROBE_INTERVAL_MS,
    // The phone only knows whether there is an internet, not whether our server answers.
    useNativeReachability: false,
  });
  return addEventListener(({ isInternetReachable }) => onChange(isInternetReachable === true));
};
