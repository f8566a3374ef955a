/**
 * Polls an address and reports each time whether it answers with status 200, until the returned function is called. One
 * watch at a time: a new one replaces the one before.
 */
export type WatchReachability = (address: string, onAnswer: ReportReachability) => () => void;

/** `askedAt` is when the request was sent, by `performance.now()`. */
export type ReportReachability = (isReachable: boolean, askedAt: number) => void;
