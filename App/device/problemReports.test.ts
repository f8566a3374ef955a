import { expect, test } from 'vitest';
import { redactRequest } from './problemReports';

test('a recorded request holds no token, however the header is spelt', () => {
  const request = { url: 'https://host/api/visit', headers: { authorization: 'Bearer secret', Accept: '*/*' } };
  expect(redactRequest(request)?.headers).toEqual({ authorization: 'data_redacted', Accept: '*/*' });
  expect(redactRequest({ ...request, url: 'https://host/oauth/token' })).toBeUndefined();
});
