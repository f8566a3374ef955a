import type { WatchReachability } from './connectivity.types';

let report: ((isReachable: boolean) => void) | undefined;

export const watchReachability: WatchReachability = (_address, onChange) => {
  report = onChange;
  return () => {
    report = undefined;
  };
};

/** Simulates the network. */
export const setReachable = (isReachable: boolean): void => report?.(isReachable);
