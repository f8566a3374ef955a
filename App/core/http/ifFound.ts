import { isNotFoundError } from './transportErrors';

/** Gives nothing for a record that the server doesn't know. */
export const ifFound = <Item>(reading: Promise<Item>): Promise<Item | undefined> =>
  reading.catch((error: unknown) => {
    if (isNotFoundError(error)) {
      return undefined;
    }
    throw error;
  });
