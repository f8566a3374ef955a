import { isNotFoundError } from './transportErrors';

/** Returns nothing for a record that the server doesn't have. */
export const ifFound = <Item>(reading: Promise<Item>): Promise<Item | undefined> =>
  reading.catch((error: unknown) => {
    if (isNotFoundError(error)) {
      return undefined;
    }
    throw error;
  });
