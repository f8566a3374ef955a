const REDACTED = 'data_redacted';

export interface NetworkRequest {
  url: string;
  headers: Record<string, string>;
}

/**
 * What a problem report may hold of a request: no token, and nothing of the calls to the authorisation server, whose
 * bodies are made of them.
 */
export function redactRequest(request: NetworkRequest): NetworkRequest | undefined {
  if (/\/oauth\//.test(request.url)) {
    return undefined;
  }
  const headers = Object.entries(request.headers).map(([name, value]) => [
    name,
    name.toLowerCase() === 'authorization' ? REDACTED : value,
  ]);
  return { ...request, headers: Object.fromEntries(headers) };
}

/** No kit takes problem reports yet: nothing is recorded and nothing leaves the device. */
export const problemReports = {
  setUser(_resourceId: string | undefined) {},
  setMetadata(_name: string, _value: string) {},
};
