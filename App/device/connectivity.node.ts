import type { ReportReachability, WatchReachability } from './connectivity.types';

let report: ReportReachability | undefined;

export const watchReachability: WatchReachability = (_address, onChange) => {
  report = onChange;
  return () => {
    report = undefined;
  };
};

/** Simulates the network. */
export const setReachable = (isReachable: boolean, askedAt = performance.now()): void => report?.(isReachable, askedAt);
