/**
 * Decides whether a version is older than the required one by comparing their parts as numbers,
 * from left to right.
 */
const readParts = (version: string): number[] => version.split('.').map(part => Number(part) || 0);

export const VersionCheckUtil = {
  /** Compares number by number. Missing and non-numeric parts count as 0. */
  isVersionOutdated(required: string, current: string): boolean {
    const wanted = readParts(required);
    // Without this cut, the last part of "2.15.2-rc1" would count as 0.
    const own = readParts(current.split('-')[0] ?? '');
    const length = Math.max(wanted.length, own.length);
    const differences = Array.from({ length }, (_, index) => (wanted[index] ?? 0) - (own[index] ?? 0));
    // The first difference decides: 3 against 2.15.2 gives 1, -15 and -2, so the version is
    // outdated.
    return (differences.find(difference => difference !== 0) ?? 0) > 0;
  },
};
