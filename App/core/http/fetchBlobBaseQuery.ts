import type { BaseQueryFn } from '@reduxjs/toolkit/query';
import { fetchBlobApi, type BlobAnswer } from './fetchBlob';
import type { TransportError } from './transportErrors';

export interface BlobQuery {
  /** Below the REST base, with its query. */
  url: string;
  headers?: Record<string, string>;
}

const OK = 200;
/** What a proxy answers in a file's place. */
const NO_FILE = /^(text\/html|application\/json)/;

/** Lets cached services read files. Any other answer than a file, an empty one included, is a failure. */
export const fetchBlobBaseQuery =
  (): BaseQueryFn<BlobQuery, BlobAnswer, TransportError> =>
  async ({ url, headers }) => {
    try {
      const answer = await fetchBlobApi(url, headers);
      const isFile = answer.status === OK && !NO_FILE.test(answer.contentType ?? '');
      return isFile ? { data: answer } : fail({ message: '', status: answer.status });
    } catch (error) {
      return fail(error as TransportError);
    }
  };

function fail(error: TransportError) {
  console.error('Fetch blob failed', error.status ?? error.reason);
  return { error };
}
