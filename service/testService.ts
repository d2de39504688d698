/*
 * Ties one running service to the life of a vitest file: it starts once, is reset over HTTP before
 * each test and stops after the last. The returned functions reach it with fetch, and `login` and
 * `tokenOf` build on `call`.
 */
import { afterAll, beforeAll, beforeEach, expect } from 'vitest';
import type { ControlCommand } from './controlCommands';
import { type Service, startService } from './main';

interface Ask {
  readonly token?: string;
  readonly cookie?: string;
  /** Text and forms are sent unchanged, anything else as JSON. */
  readonly body?: unknown;
}

/** Starts a service for the tests of a file, and returns functions that call it. It is reset before each test. */
export function testService() {
  let service: Service;
  const printed: string[] = [];

  beforeAll(async () => {
    service = await startService({ control: true, print: (line) => printed.push(line) });
    await service.prepare();
  });
  afterAll(() => service.stop());
  beforeEach(() => control({ do: 'reset' }));

  /** Calls an operation by method and path: `GET /positions`. */
  async function call(key: string, { token = '', cookie = '', body }: Ask = {}) {
    const [method = '', path = ''] = key.split(' ');
    const isForm = body instanceof URLSearchParams || body instanceof FormData;
    // A missing body counts as ready, so it becomes null below instead of passing through
    // JSON.stringify.
    const isReady = typeof body === 'string' || isForm || body === undefined;
    const response = await fetch(`${service.origin}/api/v1${path}`, {
      method,
      headers: { ...(token && { Authorization: `Bearer ${token}` }), Cookie: cookie },
      body: isReady ? (body ?? null) : JSON.stringify(body),
    });
    const text = await response.text();
    const isJson = response.headers.get('content-type')?.includes('json');
    // A body without a JSON content type stays text, so an empty answer does not break the parser.
    return { status: response.status, body: isJson ? JSON.parse(text) : text, headers: response.headers };
  }

  async function control(...commands: readonly ControlCommand[]): Promise<void> {
    const response = await fetch(`${service.origin}/control`, { method: 'POST', body: JSON.stringify(commands) });
    // A refused reset therefore fails in `beforeEach`, before a test runs on leftover state.
    expect(response.status).toBe(204);
  }

  const login = (username: string, password = 'corvane-demo', more: Record<string, string> = {}) =>
    call('POST /auth/jwt/login', { body: new URLSearchParams({ username, password, ...more }) });

  return {
    // A function, because `service` is assigned only in `beforeAll`, after `testService` has
    // returned.
    origin: () => service.origin,
    printed,
    call,
    control,
    login,
    tokenOf: async (username: string): Promise<string> => (await login(username)).body.access_token,
  };
}
