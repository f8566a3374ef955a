const DAY_MS = 24 * 60 * 60 * 1000;

/** The name has the time of creation, which is also when the previous database was set aside. */
export const createDatabaseFileName = (name: string) => `${name}-${Date.now()}`;

export const isDaysAgo = (time: number, days: number) => Date.now() - time >= days * DAY_MS;

export const wasCreatedDaysAgo = (file: string, days: number) => isDaysAgo(Number(/\d+/.exec(file)?.[0]), days);
