const DAY_MS = 24 * 60 * 60 * 1000;

/** A new database begins when the one before it is set aside. */
export const createDatabaseFileName = (name: string) => `${name}-${Date.now()}`;

export const isDaysAgo = (time: number, days: number) => Date.now() - time >= days * DAY_MS;

export const hasBegunDaysAgo = (file: string, days: number) => isDaysAgo(Number(/\d+/.exec(file)?.[0]), days);
