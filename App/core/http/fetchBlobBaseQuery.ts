import type { BaseQueryFn } from '@reduxjs/toolkit/query';
import { fetchBlobApi, type BlobAnswer } from './fetchBlob';
import type { TransportError } from './transportErrors';

interface BlobQuery {
  /** Below the REST base, with its query. */
  url: string;
  headers?: Record<string, string>;
}

const OK = 200;
/** What a proxy may send instead of a file. */
const NO_FILE = /^(text\/html|application\/json)/;

/** The base query of RTK Query services that load files. Anything but a file is a failure, also an empty answer. */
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
