import type { BaseQueryFn } from '@reduxjs/toolkit/query';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import { doRequest } from './doRequest';
import type { TransportError } from './transportErrors';

interface HttpQuery {
  url: string;
  method: RequestMethod;
  data?: unknown;
  params?: Record<string, unknown>;
}

/** The base query of RTK Query services that use the REST interface. */
export const httpBaseQuery =
  (): BaseQueryFn<HttpQuery, unknown, TransportError> =>
  async ({ url, method, data, params }) => {
    try {
      return { data: await doRequest({ method, url, body: data, params }) };
    } catch (error) {
      return { error: error as TransportError };
    }
  };
