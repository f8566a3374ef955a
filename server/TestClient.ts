import { createHash, randomBytes, randomUUID } from 'node:crypto';

interface Sending {
  method?: string;
  body?: unknown;
  /** Default for writes: a new one. */
  key?: string;
  version?: number;
  headers?: Record<string, string>;
}

interface Changing {
  /** Such as '/execute'. Default: the record is saved. */
  action?: string;
  /** For a record that can't be read by its own path. */
  record?: object;
}

const CLIENT = 'll_nkaagad';
const REDIRECT = 'be.mireval.visitra://oauth';

const postForm = (address: string, fields: Record<string, string>) =>
  fetch(address, { method: 'POST', body: new URLSearchParams(fields), redirect: 'manual' });

/** Asks for new tokens, as the app does. */
export async function requestTokens(url: string, fields: Record<string, string>) {
  const response = await postForm(`${url}/oauth/token`, { client_id: CLIENT, ...fields });
  return { status: response.status, body: (await response.json()) as Record<string, string> };
}

/** Signs in through the sign-in page, with a trigram or with name and password, and returns the tokens. */
export async function signInTokens(url: string, person: Record<string, string>) {
  const verifier = randomBytes(32).toString('base64url');
  const query = new URLSearchParams({
    brand: 'MIREVAL_NURSE',
    client_id: CLIENT,
    redirect_uri: REDIRECT,
    response_type: 'code',
    scope: 'offline_access',
    state: 'some-state',
    code_challenge: createHash('sha256').update(verifier).digest('base64url'),
    code_challenge_method: 'S256',
  });
  const response = await postForm(`${url}/oauth/authorize?${query}`, person);
  const location = response.headers.get('location');
  if (!location) {
    throw new Error(`No sign-in: ${response.status} ${await response.text()}`);
  }
  const answer = new URL(location).searchParams;
  return requestTokens(url, {
    grant_type: 'authorization_code',
    code: answer.get('code') ?? '',
    redirect_uri: REDIRECT,
    code_verifier: verifier,
  });
}

/** Sends requests as one person, for tests. */
export class TestClient {
  readonly #url: string;
  readonly #token: string;

  constructor(url: string, token: string) {
    this.#url = url;
    this.#token = token;
  }

  static async signIn(url: string, user = 'MVE'): Promise<TestClient> {
    const { body } = await signInTokens(url, { user });
    return new TestClient(url, body.access_token ?? '');
  }

  async send<Body = unknown>(path: string, { method = 'GET', body, key, version, headers }: Sending = {}) {
    const response = await fetch(this.#url + path, {
      method,
      headers: {
        Authorization: `Bearer ${this.#token}`,
        'X-API-Version': '2',
        ...(method === 'GET' ? {} : { 'Idempotency-Key': key ?? randomUUID() }),
        ...(version === undefined ? {} : { 'If-Match': String(version) }),
        ...(body === undefined || body instanceof FormData ? {} : { 'Content-Type': 'application/json' }),
        ...headers,
      },
      body: body === undefined || body instanceof FormData ? body : JSON.stringify(body),
    });
    const text = await response.text();
    const isJson = response.headers.get('content-type')?.startsWith('application/json');
    return { status: response.status, body: (isJson ? JSON.parse(text) : text || undefined) as Body };
  }

  async read<Body>(path: string): Promise<Body> {
    return (await this.send<Body>(path)).body;
  }

  /** Changes these fields of the record as it is now, and returns the saved one. */
  async change<Body = object>(path: string, changes: object, { action = '', record }: Changing = {}): Promise<Body> {
    const present: { version?: number } = record ?? (await this.read<object>(path));
    const { status, body } = await this.send<Body>(path + action, {
      method: action ? 'POST' : 'PUT',
      version: present.version,
      body: { ...present, ...changes },
    });
    if (status !== 200) {
      throw new Error(`${path}${action} gave ${status}: ${JSON.stringify(body)}`);
    }
    return body;
  }

  /** Sends a file as the app does. */
  upload<Body = unknown>(path: string, name: string, content: string, { method = 'PUT', key }: Sending = {}) {
    const form = new FormData();
    form.append('file', new Blob([content], { type: 'image/jpeg' }), name);
    return this.send<Body>(path, { method, key, body: form });
  }
}
