import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { isObject } from '#base/jsonText';
import { isApiError } from '#core/http/apiError';
import type { OperationKey } from '#records/operations';
import type { LoggedRequest } from '#service/controlCommands';
import { testService } from '#service/testService';
import { operationCalls } from '#workbench/calls/operationCalls';

const { control, origin, tokenOf } = testService();
const { fetch } = globalThis;

beforeEach(async () => {
  // On this day the trader has data of every kind.
  await control({ do: 'reset', at: Date.UTC(2026, 4, 14, 8) });
  // In a browser the service has the page's own origin.
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) => fetch(new URL(url, origin()), init));
});
afterEach(() => vi.unstubAllGlobals());

/** Identifies its user by a cookie, which only a browser keeps. */
const NEEDS_COOKIE = 'POST /auth/cookie/refresh';

/** Statuses which mean that client and service have misunderstood each other, or that the service has a fault. */
const MISUNDERSTOOD = [401, 405, 422, 500, 501];

const lists = (answer: unknown): readonly unknown[][] =>
  [answer, ...(isObject(answer) ? Object.values(answer) : [])].filter((part) => Array.isArray(part));

/** Operations whose lists may be empty. */
const MAY_BE_EMPTY: readonly string[] = [
  'GET /notifications/preferences',
  'GET /referral/payouts',
  'GET /webhook/tokens',
];

const isKey = (key: string): key is OperationKey => key in operationCalls;
const keys = Object.keys(operationCalls).filter(isKey);

test.each(keys)('%s', async (key) => {
  const token = await tokenOf('trader@corvane.test');
  const [method, path] = key.split(' ');
  const { call, asks = path, sends } = operationCalls[key];
  let status = 200;
  let answer: unknown;
  try {
    answer = await call(token);
  } catch (error) {
    if (!isApiError(error)) throw error;
    status = error.status;
  }

  const log: readonly LoggedRequest[] = await (await fetch(`${origin()}/control/log`)).json();
  const request = log.find((logged) => logged.method === method && logged.path === asks);
  expect(request, JSON.stringify(log.map(({ method, path }) => `${method} ${path}`))).toBeDefined();
  if (sends) expect(request?.body).toEqual(sends);

  if (key === NEEDS_COOKIE) expect(status).toBe(401);
  else expect(MISUNDERSTOOD).not.toContain(status);
  if (status === 200 && key.startsWith('GET') && !MAY_BE_EMPTY.includes(key)) {
    for (const list of lists(answer)) expect(list, 'the trader has a past').not.toEqual([]);
  }
});
